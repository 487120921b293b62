/** True if the device has a network connection. Browsers don't report its type. */
export const hasNetworkConnection = (): boolean => navigator.onLine;

/** Calls the listener at each change of the connection until the returned function is called. */
export function subscribeToConnectivity(listener: (isOnline: boolean) => void): () => void {
  const tell = () => listener(hasNetworkConnection());
  addEventListener('online', tell);
  addEventListener('offline', tell);
  return () => {
    removeEventListener('online', tell);
    removeEventListener('offline', tell);
  };
}

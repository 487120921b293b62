/** True if the device has a network connection. Browsers don't report its type. */
export const hasNetworkConnection = (): boolean => navigator.onLine;

/** Calls the listener at each change of the connection until the returned function is called. */
export function subscribeToConnectivity(listener: (isOnline: boolean) => void): () => void {
  const notify = () => listener(hasNetworkConnection());
  addEventListener('online', notify);
  addEventListener('offline', notify);
  return () => {
    removeEventListener('online', notify);
    removeEventListener('offline', notify);
  };
}

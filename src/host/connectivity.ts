/** A browser knows of no kinds of connection, only whether there is one. */
export const hasNetworkConnection = (): boolean => navigator.onLine;

/** Tells each change until the returned function is called. */
export function followNetworkConnection(listener: (isOnline: boolean) => void): () => void {
  const tell = () => listener(hasNetworkConnection());
  addEventListener('online', tell);
  addEventListener('offline', tell);
  return () => {
    removeEventListener('online', tell);
    removeEventListener('offline', tell);
  };
}

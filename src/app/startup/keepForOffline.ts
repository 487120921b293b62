/** Keeps the app itself on the device, once it has started: the next start needs no connection. */
export function keepForOffline(): void {
  if (import.meta.env.PROD && 'serviceWorker' in navigator)
    navigator.serviceWorker.register('/service-worker.js').catch(() => {}); // only a convenience
}

/**
 * Makes the service worker cache the next files. Returns the index at which to continue, if any
 * files are left.
 */
const keepMore = (worker: ServiceWorker, from: number) =>
  new Promise<number | undefined>((resolve) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = ({ data }) => resolve(data);
    worker.postMessage(from, [port2]);
  });

/** Caches the app's files after the start, so that the next start needs no connection. */
export async function keepForOffline(): Promise<void> {
  if (!import.meta.env.PROD || !('serviceWorker' in navigator)) return;
  try {
    const registration = await navigator.serviceWorker.register('/service-worker.js');
    await registration.update(); // cache the files of the newest version
    const { installing, waiting, active } = registration;
    const newest = (installing ?? waiting ?? active)!;
    for (let next: number | undefined = 0; next !== undefined;) next = await keepMore(newest, next);
  } catch {
    // Ignore errors: the cache is optional.
  }
}

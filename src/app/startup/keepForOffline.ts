/**
 * Makes the service worker cache the next files. Returns the index at which to continue, if any
 * files are left.
 */
const cacheNextFiles = (worker: ServiceWorker, startIndex: number) =>
  new Promise<number | undefined>((resolve) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = ({ data }) => resolve(data);
    worker.postMessage(startIndex, [port2]);
  });

/** Caches the app's files after the start, so that the next start needs no connection. */
export async function keepForOffline(): Promise<void> {
  if (!import.meta.env.PROD || !('serviceWorker' in navigator)) return;
  try {
    const registration = await navigator.serviceWorker.register('/service-worker.js');
    await registration.update(); // cache the files of the newest version
    const { installing, waiting, active } = registration;
    const newestWorker = (installing ?? waiting ?? active)!;
    for (let nextIndex: number | undefined = 0; nextIndex !== undefined;)
      nextIndex = await cacheNextFiles(newestWorker, nextIndex);
  } catch {
    // Ignore errors: the cache is optional.
  }
}

/** Has the worker keep a few files more, and tells where the next ones begin. */
const keepMore = (worker: ServiceWorker, from: number) =>
  new Promise<number | undefined>((resolve) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = ({ data }) => resolve(data);
    worker.postMessage(from, [port2]);
  });

/** Keeps the app itself on the device, once it has started: the next start needs no connection. */
export async function keepForOffline(): Promise<void> {
  if (!import.meta.env.PROD || !('serviceWorker' in navigator)) return;
  try {
    const registration = await navigator.serviceWorker.register('/service-worker.js');
    await registration.update(); // there may be a newer one, whose files are wanted
    const { installing, waiting, active } = registration;
    const newest = (installing ?? waiting ?? active)!;
    for (let next: number | undefined = 0; next !== undefined;) next = await keepMore(newest, next);
  } catch {
    // It is only a convenience.
  }
}

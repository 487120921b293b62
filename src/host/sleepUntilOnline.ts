import { subscribeToConnectivity } from './connectivity.ts';
import { sleep } from './timeouts.ts';

/** Waits for the given time, or until the connection is restored or the signal is aborted. */
export async function sleepUntilOnline(milliseconds: number, signal: AbortSignal): Promise<void> {
  const controller = new AbortController();
  const stop = () => controller.abort();
  const unsubscribe = subscribeToConnectivity((isOnline) => isOnline && stop());
  signal.addEventListener('abort', stop);
  await sleep(milliseconds, controller.signal);
  signal.removeEventListener('abort', stop);
  unsubscribe();
}

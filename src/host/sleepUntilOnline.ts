import { subscribeToConnectivity } from './connectivity.ts';
import { sleep } from './timeouts.ts';

/** Waits for the given time, or until the connection is restored or the signal is aborted. */
export async function sleepUntilOnline(milliseconds: number, signal: AbortSignal): Promise<void> {
  const online = new AbortController();
  const unsubscribe = subscribeToConnectivity((isOnline) => isOnline && online.abort());
  await sleep(milliseconds, AbortSignal.any([signal, online.signal]));
  unsubscribe();
}

import { subscribeToConnectivity } from './connectivity.ts';
import { sleep } from './timeouts.ts';

/** Waits for the given time, or until the connection is restored or the signal is aborted. */
export async function sleepUntilOnline(milliseconds: number, signal: AbortSignal): Promise<void> {
  const pause = new AbortController();
  const end = () => pause.abort();
  const unfollow = subscribeToConnectivity((isOnline) => isOnline && end());
  signal.addEventListener('abort', end);
  await sleep(milliseconds, pause.signal);
  signal.removeEventListener('abort', end);
  unfollow();
}

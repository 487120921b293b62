import { followNetworkConnection } from './connectivity.ts';
import { wait } from './wait.ts';

/** Waits for this time, or until the connection is back or the signal aborts. */
export async function waitOrConnect(milliseconds: number, signal: AbortSignal): Promise<void> {
  const pause = new AbortController();
  const end = () => pause.abort();
  const unfollow = followNetworkConnection((isOnline) => isOnline && end());
  signal.addEventListener('abort', end);
  await wait(milliseconds, pause.signal);
  signal.removeEventListener('abort', end);
  unfollow();
}

import { followNetworkConnection } from './connectivity.ts';
import { wait } from './wait.ts';

/** Waits for the given time, or until the connection is restored or the signal is aborted. */
export async function waitOrConnect(milliseconds: number, signal: AbortSignal): Promise<void> {
  const pause = new AbortController();
  const end = () => pause.abort();
  const unfollow = followNetworkConnection((isOnline) => isOnline && end());
  signal.addEventListener('abort', end);
  await wait(milliseconds, pause.signal);
  signal.removeEventListener('abort', end);
  unfollow();
}

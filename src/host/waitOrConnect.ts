import { followNetworkConnection } from './connectivity.ts';
import { wait } from './wait.ts';

/** Waits that long, but no longer than until the phone finds its connection again, or the signal ends it. */
export async function waitOrConnect(milliseconds: number, signal: AbortSignal): Promise<void> {
  const pause = new AbortController();
  const end = () => pause.abort();
  const unfollow = followNetworkConnection((isOnline) => isOnline && end());
  signal.addEventListener('abort', end);
  await wait(milliseconds, pause.signal);
  signal.removeEventListener('abort', end);
  unfollow();
}

import { pacedTimers } from './pacedTimers.ts';
import type { TimelinePlayer } from './TimelinePlayer.ts';

/**
 * Calls the listener with 2, 1 and 0 during the countdown before each set. Returns a function that
 * stops it.
 */
export function subscribeToCountdown(
  player: TimelinePlayer,
  tell: (secondsLeft: 2 | 1 | 0) => void,
): () => void {
  const timers = pacedTimers(player);
  const stop = player.followSection('countdownSound', (mark) => {
    if (!mark) return;
    tell(2);
    timers.add(1_000, () => tell(1));
    timers.add(2_000, () => tell(0));
  });
  return () => {
    stop();
    timers.dispose();
  };
}

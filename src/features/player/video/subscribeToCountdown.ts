import { pacedTimers } from './pacedTimers.ts';
import type { TimelinePlayer } from './TimelinePlayer.ts';

/**
 * Calls the listener with 2, 1 and 0 during the countdown before each set. Returns a function that
 * stops it.
 */
export function subscribeToCountdown(
  player: TimelinePlayer,
  onSecond: (secondsLeft: 2 | 1 | 0) => void,
): () => void {
  const timers = pacedTimers(player);
  const stop = player.followSection('countdownSound', (mark) => {
    if (!mark) return;
    onSecond(2);
    timers.add(1_000, () => onSecond(1));
    timers.add(2_000, () => onSecond(0));
  });
  return () => {
    stop();
    timers.dispose();
  };
}

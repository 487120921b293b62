/*
 * Each `countdownSound` section that begins gives three calls: 2 at once, 1 and 0 after 1,000 and
 * 2,000 ms on timers that stand still with the film.
 */
import { pacedTimers } from './pacedTimers.ts';
import type { TimelinePlayer } from './TimelinePlayer.ts';

/** Counts the last seconds before each effort: tells 2, 1 and 0. */
export function followCountdown(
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

/*
 * Runs callbacks after an amount of playing time instead of clock time. Each timer keeps its
 * remaining time: a change of pace away from playing stops its timeout and subtracts what has
 * elapsed, and a change back starts a new timeout with the rest.
 */
import type { TimelinePlayer } from './TimelinePlayer.ts';

interface PacedTimer {
  readonly callback: () => void;
  /** Remaining playing time, in milliseconds. */
  left: number;
  /**
   * Set at each start, and meaningful only while the timer runs.
   */
  startedAt: number;
  timeout?: ReturnType<typeof setTimeout> | undefined;
}

/**
 * Creates timers that run only while the video plays, to synchronize sounds with it. A jump cancels
 * them.
 */
export function pacedTimers({ state, onSeek }: Pick<TimelinePlayer, 'state' | 'onSeek'>) {
  const timers = new Set<PacedTimer>();
  let isRunning = state.getState().pace === 'playing';

  function run(timer: PacedTimer): void {
    timer.startedAt = performance.now();
    timer.timeout = setTimeout(() => {
      // Removed before the callback, so that a later resume can't start a finished timer again.
      timers.delete(timer);
      timer.callback();
    }, timer.left);
  }

  function rest(timer: PacedTimer): void {
    clearTimeout(timer.timeout);
    // For example, 3,000 ms stopped after 1,000 ms leaves 2,000.
    timer.left -= performance.now() - timer.startedAt;
  }

  function cancel(): void {
    for (const { timeout } of timers) clearTimeout(timeout);
    timers.clear();
  }

  const stops = [
    onSeek(cancel),
    state.subscribe(() => {
      const isMoving = state.getState().pace === 'playing';
      // The store also reports changes that leave the pace alone. Running a timer twice would lose
      // the handle of its first timeout, and resting it twice would subtract the same time again.
      if (isMoving === isRunning) return;
      isRunning = isMoving;
      for (const timer of timers) (isRunning ? run : rest)(timer);
    }),
  ];

  return {
    add(milliseconds: number, callback: () => void): void {
      const timer: PacedTimer = { callback, left: milliseconds, startedAt: 0 };
      timers.add(timer);
      // While the video isn't playing, the timer just waits in the set until the subscription
      // starts it.
      if (isRunning) run(timer);
    },
    dispose(): void {
      cancel();
      for (const stop of stops) stop();
    },
  };
}

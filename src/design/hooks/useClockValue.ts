import { useSyncExternalStore } from 'react';
import { usePageVisible } from '#navigation/pageContext.ts';

const listeners = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;

function followClock(listener: () => void): () => void {
  listeners.add(listener);
  timer ??= setInterval(() => {
    for (const tell of listeners) tell();
  }, 1_000);
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    clearInterval(timer);
    timer = undefined;
  };
}

const standStill = () => () => {};

/**
 * Returns a value that depends on the time, and updates it every second:
 * `useClockValue(() => countdownTo(start, now()))`. Pauses while the page is covered.
 */
export const useClockValue = <Value extends string | number | boolean | undefined>(
  read: () => Value,
): Value => useSyncExternalStore(usePageVisible() ? followClock : standStill, read);

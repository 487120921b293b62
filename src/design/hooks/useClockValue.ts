import { useSyncExternalStore } from 'react';
import { usePageVisible } from '#navigation/pageContext.ts';

const listeners = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;

function subscribeToClock(listener: () => void): () => void {
  listeners.add(listener);
  timer ??= setInterval(() => {
    for (const notify of listeners) notify();
  }, 1_000);
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    clearInterval(timer);
    timer = undefined;
  };
}

const subscribeToNothing = () => () => {};

/**
 * Returns a value that depends on the time, and updates it every second:
 * `useClockValue(() => countdownTo(start, now()))`. Pauses while the page is covered.
 */
export const useClockValue = <Value extends string | number | boolean | undefined>(
  read: () => Value,
): Value => useSyncExternalStore(usePageVisible() ? subscribeToClock : subscribeToNothing, read);

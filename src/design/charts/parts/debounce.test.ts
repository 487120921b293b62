/*
 * Runs the debounce on fake timers, so its default pause of 300 ms takes no real time.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { debounceTrailing } from './debounce.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('debounceTrailing passes the first of several values immediately, and the last one after a pause', () => {
  const passed: number[] = [];
  const { put } = debounceTrailing((value: number) => passed.push(value));
  for (const value of [1, 2, 3]) {
    put(value);
    vi.advanceTimersByTime(200);
  }
  expect(passed).toEqual([1]);
  // Each `put` restarts the pause. 200 ms have passed since the 3, so these 100 ms complete it.
  vi.advanceTimersByTime(100);
  expect(passed).toEqual([1, 3]);
  // The pause is over, so 4 counts as a first value: it passes at once and not again later.
  put(4);
  vi.advanceTimersByTime(1_000);
  expect(passed).toEqual([1, 3, 4]);
});

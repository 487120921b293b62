/*
 * Tests the paced timers with fake time and a bare store in place of a player. The tests change
 * the pace or trigger a jump by hand, then check whether the callback ran.
 */
import { expect, test, vi } from 'vitest';
import type { Pace } from '#models/player/playback.ts';
import { initialPlayerValue } from '#models/player/playback.ts';
import { createStore } from '#store/createStore.ts';
import { pacedTimers } from './pacedTimers.ts';

test.each<Pace>(['paused', 'loading'])(
  'pacedTimers stops its timers while the video is %s',
  (pace) => {
    vi.useFakeTimers();
    const state = createStore({ ...initialPlayerValue, pace: 'playing' as Pace });
    const timers = pacedTimers({ state, onSeek: () => () => {} });
    const beat = vi.fn<() => void>();
    timers.add(3_000, beat);
    vi.advanceTimersByTime(1_000);
    state.replaceState({ ...initialPlayerValue, pace });
    vi.advanceTimersByTime(60_000);
    state.replaceState({ ...initialPlayerValue, pace: 'playing' });
    // One second was played before the stop, so 2,000 of the 3,000 ms are left. The minute spent
    // stopped must not count: 1,999 ms is still too early, and one more is enough.
    vi.advanceTimersByTime(1_999);
    expect(beat).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(beat).toHaveBeenCalledOnce();
  },
);

test('pacedTimers cancels its timers on a jump', () => {
  vi.useFakeTimers();
  let jump = () => {};
  const state = createStore({ ...initialPlayerValue, pace: 'playing' as Pace });
  // Keeps the listener that the timers register, so that the test can trigger a jump itself.
  const timers = pacedTimers({ state, onSeek: (listener) => ((jump = listener), () => {}) });
  const beat = vi.fn<() => void>();
  timers.add(3_000, beat);
  jump();
  vi.advanceTimersByTime(60_000);
  expect(beat).not.toHaveBeenCalled();
});

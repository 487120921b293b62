/*
 * Checks `pacedTimers` on a bare store and a fake clock, without a video.
 */
import { expect, test, vi } from 'vitest';
import { initialPlayerValue } from '#models/player/playback.ts';
import { createStore } from '#store/createStore.ts';
import { pacedTimers } from './pacedTimers.ts';

test('a timer waits while the film does, and a jump cancels it', () => {
  vi.useFakeTimers();
  const state = createStore({ ...initialPlayerValue, isPlaying: true });
  const setPlaying = (isPlaying: boolean) =>
    state.replaceState({ ...initialPlayerValue, isPlaying });
  let jump = () => {};
  // `onSeek` hands its listener to `jump`, so the test makes a jump by calling it.
  const timers = pacedTimers({ state, onSeek: (listener) => ((jump = listener), () => {}) });
  const beat = vi.fn<() => void>();

  timers.add(3_000, beat);
  vi.advanceTimersByTime(1_000);
  setPlaying(false);
  vi.advanceTimersByTime(60_000);
  setPlaying(true);
  // 1,000 ms before the pause and 1,999 after it make 2,999, one short of 3,000. The 60,000 paused
  // ones don't count.
  vi.advanceTimersByTime(1_999);
  expect(beat).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(beat).toHaveBeenCalledOnce();

  timers.add(3_000, beat);
  jump();
  vi.advanceTimersByTime(60_000);
  expect(beat).toHaveBeenCalledOnce();
});

/*
 * Checks joinReps and showFrame with one six-second clip of two reps, where only the first cue has
 * an overlay to pause at. The at helper starts from the initial state each time, so no test
 * depends on another.
 */
import { expect, test } from 'vitest';
import { SetRepOnTimeline } from '#models/activity/formFeedback.ts';
import type { CoachingCue } from '../coachingCues.ts';
import type { ClipState } from './clipMoment.ts';
import { initialClipState, joinReps, showFrame } from './clipMoment.ts';

const rep = (number: number, presentationStartTimeMs: number, presentationEndTimeMs: number) =>
  SetRepOnTimeline.make({ number, presentationStartTimeMs, presentationEndTimeMs });
/**
 * Rep 9 has no length and is dropped. The gap from 2,000 to 2,200 ms goes to rep 2.
 */
const reps = joinReps([rep(1, 500, 2_000), rep(2, 2_200, 4_000), rep(9, 0, 0)], 6_000);

/**
 * showAtMs matters only without reps; otherwise a cue is found by its rep number.
 */
const cue = (repNumber: number, keyFrameMs?: number): CoachingCue => ({
  text: '',
  repNumber,
  startMs: 0,
  endMs: 0,
  showAtMs: 1_000 * repNumber,
  overlay: keyFrameMs === undefined ? undefined : { kind: 'knees', tracks: {}, keyFrameMs },
});
const first = cue(1, 1_000);
const second = cue(2);
const cues = [first, second];

const at = (positionMs: number, state: Partial<ClipState> = {}, isPlaying = true) =>
  showFrame({ ...initialClipState, ...state }, { reps, cues }, { positionMs, isPlaying });

test('joinReps extends the reps to the whole video', () => {
  expect(reps).toEqual([rep(1, 0, 2_000), rep(2, 2_000, 6_000)]);
});

test('showFrame returns to the start of a repeated rep when the next one begins', () => {
  expect(at(2_100, { repNumber: 1 }).state).toMatchObject({ repNumber: 2, cue: second });
  // The jump lands 32 ms after the start of the repeated rep: 0 + 32 here, and 2,000 + 32 below.
  expect(at(2_100, { repNumber: 1, isLooping: true }).seekToMs).toBe(32);
  expect(at(10, { repNumber: 2, isLooping: true }).seekToMs).toBe(2_032);
});

// The pause is due from 1,000 to 1,100 ms, so 1,040 is inside and 1,200 is too late. Cases without
// isPlaying use the default, true.
test.each([
  { what: 'pauses at a cue', position: 1_040, holds: true },
  { what: 'continues after the pause', position: 1_040, pausedFor: first, holds: undefined },
  { what: 'does not pause for a skipped cue', position: 1_200, holds: undefined },
  {
    what: 'does not pause while it is dragged',
    position: 1_040,
    isPlaying: false,
    holds: undefined,
  },
])('showFrame: $what', ({ position, pausedFor, isPlaying, holds }) => {
  expect(at(position, { repNumber: 1, cue: first, pausedFor }, isPlaying).holds).toBe(holds);
});

// The limit is 500 ms, half a second before the key frame at 1,000: 600 still remembers the pause,
// 400 forgets it.
test('showFrame pauses again after the video has gone back by more than half a second', () => {
  const seen = { repNumber: 1, cue: first, pausedFor: first };
  expect(at(600, seen).state.pausedFor).toBe(first);
  expect(at(400, seen).state.pausedFor).toBeUndefined();
});

test('showFrame without reps shows a cue for three seconds, and prefers the first of two', () => {
  const shown = (positionMs: number) =>
    showFrame(initialClipState, { reps: [], cues }, { positionMs, isPlaying: false }).state.cue;
  // The cues last from 1,000 to 4,000 and from 2,000 to 5,000 ms. Both apply at 3,000, where the
  // first wins.
  expect([900, 1_000, 3_000, 4_500, 5_100].map(shown)).toEqual([
    undefined,
    first,
    first,
    second,
    undefined,
  ]);
});

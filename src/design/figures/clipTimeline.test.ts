/*
 * Checks which seconds of a clip are marked after its reps, and which share of the row of reps a
 * position has played.
 */
import { expect, test } from 'vitest';
import { SetRepOnTimeline } from '#models/activity/formFeedback.ts';
import { isSecondMarked, playedReps } from './clipTimeline.ts';

const markedSeconds = (seconds: number, ...repTimes: readonly number[]) =>
  Array.from({ length: seconds }, (_, index) => index).filter((second) =>
    isSecondMarked(second, repTimes, seconds),
  );

test('isSecondMarked marks the three seconds after a rep, up to the end of the clip', () => {
  expect(markedSeconds(6, 4_500)).toEqual([5]);
  expect(markedSeconds(6, 0)).toEqual([0, 1, 2, 3]);
  // The rep at 6,200 ms marks 7 and 8, because second 6 comes before it.
  expect(markedSeconds(9, 1_000, 6_200)).toEqual([1, 2, 3, 4, 7, 8]);
  expect(markedSeconds(3)).toEqual([]);
});

/**
 * The hidden rep doesn't count, so three remain: 4,000 ms is one full rep plus 1,000 of 2,000 ms,
 * or 1.5 / 3.
 */
const reps = [
  [1, 2_000],
  [0, 0], // not visible in the video
  [3_000, 5_000],
  [6_000, 6_000],
].map(([presentationStartTimeMs = 0, presentationEndTimeMs = 0], index) =>
  SetRepOnTimeline.make({ number: index + 1, presentationStartTimeMs, presentationEndTimeMs }),
);

test.each([
  ['before the first rep', 0, 0],
  ['between two reps', 2_500, 0],
  ['halfway through the second visible rep', 4_000, 1.5 / 3],
  ['at a rep without duration', 6_000, 2 / 3],
])('playedReps returns the played part %s', (_, position, share) => {
  expect(playedReps(reps, position)).toBe(share);
});

import type { SetRepOnTimeline } from '#models/activity/formFeedback.ts';

/** Period after a rep in which the seconds are marked, in milliseconds. */
const MARKED_MS = 3_000;

/** True if a second of the clip follows shortly after one of the reps. */
export const isSecondMarked = (
  second: number,
  repTimes: readonly number[],
  seconds: number,
): boolean =>
  repTimes.some(
    (time) =>
      time <= second * 1_000 && second * 1_000 <= Math.min(time + MARKED_MS, seconds * 1_000),
  );

/** Returns the reps that are visible in the video. */
export const shownReps = (reps: readonly SetRepOnTimeline[]): readonly SetRepOnTimeline[] =>
  reps.filter((rep) => rep.presentationStartTimeMs >= 1 || rep.presentationEndTimeMs >= 1);

/** Returns the played part of a row of reps, from 0 to 1. Between two reps, it is 0. */
export function playedReps(reps: readonly SetRepOnTimeline[], position: number): number {
  const shown = shownReps(reps);
  const index = shown.findIndex(
    (rep) => rep.presentationStartTimeMs <= position && position <= rep.presentationEndTimeMs,
  );
  if (index < 0) return 0;
  const { presentationStartTimeMs: start, presentationEndTimeMs: end } = shown[index]!;
  return (index + (position - start) / Math.max(end - start, 1)) / shown.length;
}

import type { SetRepOnTimeline } from '#models/activity/formFeedback.ts';

/** For how long after a repetition its seconds are marked. */
const MARKED_MS = 3_000;

/** Whether a second of the clip follows closely on one of the repetitions. */
export const isSecondMarked = (
  second: number,
  repTimes: readonly number[],
  seconds: number,
): boolean =>
  repTimes.some(
    (time) =>
      time <= second * 1_000 && second * 1_000 <= Math.min(time + MARKED_MS, seconds * 1_000),
  );

/** Those that the film shows. */
export const shownReps = (reps: readonly SetRepOnTimeline[]): readonly SetRepOnTimeline[] =>
  reps.filter((rep) => rep.presentationStartTimeMs >= 1 || rep.presentationEndTimeMs >= 1);

/** How much of a row of repetitions has gone by, as a share of it; none between repetitions. */
export function playedReps(reps: readonly SetRepOnTimeline[], position: number): number {
  const shown = shownReps(reps);
  const at = shown.findIndex(
    (rep) => rep.presentationStartTimeMs <= position && position <= rep.presentationEndTimeMs,
  );
  if (at < 0) return 0;
  const { presentationStartTimeMs: start, presentationEndTimeMs: end } = shown[at]!;
  return (at + (position - start) / Math.max(end - start, 1)) / shown.length;
}

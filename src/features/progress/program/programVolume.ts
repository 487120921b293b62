import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { ProgramEnrollment } from '#models/catalogue/program.ts';

export const isFinished = ({ status }: Pick<ProgramEnrollment, 'status'>): boolean =>
  status === 'completed' || status === 'ended';

/** A workout of a program with its position. */
export interface ProgramBar {
  readonly history: WorkoutHistory;
  readonly week: number;
  /** Number of the workout in its week, starting at 1. */
  readonly slot: number;
  readonly volume: number;
  /** Number of workouts that the member had completed up to this one. */
  readonly done: number;
}

export function programBars(enrollment: ProgramEnrollment): readonly ProgramBar[] {
  const { workoutsPerWeek, workoutSummaries } = enrollment;
  if (workoutsPerWeek <= 0) return [];
  let done = 0;
  return workoutSummaries.map((history, index) => {
    if (history.completed) done += 1;
    return {
      history,
      week: Math.floor(index / workoutsPerWeek) + 1,
      slot: (index % workoutsPerWeek) + 1,
      volume: history.totalVolume ?? 0,
      done,
    };
  });
}

/**
 * Returns a series for each workout of the week, which compares it from week to week. A series is
 * empty if the member has always skipped that workout. A program of one week has a single series.
 */
export function slotSeries(
  enrollment: ProgramEnrollment,
): ReadonlyMap<string, readonly ProgramBar[]> {
  const bars = programBars(enrollment);
  if (enrollment.weeks === 1) return new Map([['1', bars]]);
  const done = bars.filter(({ history }) => history.completed !== false);
  return new Map(
    Array.from({ length: enrollment.workoutsPerWeek }, (_, index) => [
      String(index + 1),
      done.filter(({ slot }) => slot === index + 1),
    ]),
  );
}

/** Returns the volume of all workouts. For an ended program, the server has calculated it. */
export const programVolume = (enrollment: ProgramEnrollment): number =>
  isFinished(enrollment)
    ? enrollment.totalVolume
    : enrollment.workoutSummaries.reduce((sum, { totalVolume = 0 }) => sum + totalVolume, 0);

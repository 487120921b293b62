import type { ProgramWorkout } from '../catalogue/program.ts';
import { baselineWorkoutIds, firstWorkoutIds } from '../catalogue/specialWorkouts.ts';
import type { ContentTile, ContentTileType } from '../catalogue/tile.ts';

const planned: readonly ContentTileType[] = [
  'workout',
  'liveWorkout',
  'customWorkout',
  'programWorkout',
  'dailyLift',
];

const completed: readonly ContentTileType[] = [
  'liveWorkoutSummary',
  'programWorkoutSummary',
  'workoutSummary',
  'customWorkoutSummary',
  'dailyLiftWorkoutSummary',
];

/** True for a workout that the member can do. */
export const isPlannedTileKind = ({ type }: ContentTile): boolean => planned.includes(type);

/** True for a workout that the member has completed. */
export const isCompletedTileKind = ({ type }: ContentTile): boolean => completed.includes(type);

const alwaysScheduled = [...baselineWorkoutIds, ...firstWorkoutIds];

/**
 * True if the workout was scheduled by the member or a program. Others are only suggestions for the
 * day.
 */
export const isScheduledTile = ({
  workoutId = '',
  workoutSignupId,
  programWorkoutsData: program,
}: ContentTile): boolean =>
  alwaysScheduled.includes(workoutId) ||
  workoutSignupId !== undefined ||
  program?.programEnrollmentId !== undefined;

/**
 * Returns the scheduled variation of a program's workout. There is one for each level and duration.
 */
export const presentVariation = ({
  programWorkoutsData: program,
}: ContentTile): ProgramWorkout | undefined =>
  program?.programWorkoutVariations?.find(({ id }) => id === program.programWorkoutId);

import type { ProgramWorkout } from '#models/catalogue/program.ts';
import { baselineWorkoutIds, firstWorkoutIds } from '#models/catalogue/specialWorkouts.ts';
import type { ContentTile, ContentTileType } from '#models/catalogue/tile.ts';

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

/** Something to do. */
export const isPlannedTileKind = ({ type }: ContentTile): boolean => planned.includes(type);

/** Something that the member has done. */
export const isCompletedTileKind = ({ type }: ContentTile): boolean => completed.includes(type);

const alwaysScheduled = [...baselineWorkoutIds, ...firstWorkoutIds];

/** Planned by the member or a program, and not only offered for the day. */
export const isScheduledTile = ({
  workoutId = '',
  workoutSignupId,
  programWorkoutsData: program,
}: ContentTile): boolean =>
  alwaysScheduled.includes(workoutId) ||
  workoutSignupId !== undefined ||
  program?.programEnrollmentId !== undefined;

/** The form in which the schedule has an adjustable program's workout: there is one for each level and duration. */
export const presentVariation = ({
  programWorkoutsData: program,
}: ContentTile): ProgramWorkout | undefined =>
  program?.programWorkoutVariations?.find(({ id }) => id === program.programWorkoutId);

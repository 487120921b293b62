/*
 * Sorts tiles by their type alone into things to do and things done; a type in neither list fails
 * both checks.
 */
import type { ContentTile, ContentTileType } from '#models/catalogue/tile.ts';

const planned: readonly ContentTileType[] = [
  'workout',
  'liveWorkout',
  'customWorkout',
  'programWorkout',
  'dailyLift',
];

/**
 * Each planned type has its summary here, such as 'liveWorkoutSummary' for 'liveWorkout'.
 */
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

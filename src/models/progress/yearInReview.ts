/*
 * Declares the summary of a member's year, with its totals, its favorites and the workouts of each
 * month.
 */
import { integer, real, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import { ChartData } from './charts.ts';

/**
 * Holds only the workout's id, so its title must be looked up elsewhere. Volume and work can both
 * be missing.
 */
const yearInReviewTopWorkoutFields = {
  workoutId: text,
  totalVolume: optional(integer),
  totalWork: optional(integer),
};
export interface YearInReviewTopWorkout extends Shape<typeof yearInReviewTopWorkoutFields> {}
export const YearInReviewTopWorkout = record<YearInReviewTopWorkout>(
  'YearInReviewTopWorkout',
  yearInReviewTopWorkoutFields,
);

/**
 * Only the number of workouts and their duration are required. `totalWorkoutsInMonth` reuses
 * `ChartData`, whose points may lack a date or a total.
 */
const yearInReviewStatFields = {
  totalWorkouts: integer,
  totalDuration: real,
  totalTimeUnderTension: optional(real),
  totalVolume: optional(integer),
  totalWork: optional(integer),
  topCoach: optional(text),
  topMovement: optional(text),
  highestVolumeWorkout: optional(YearInReviewTopWorkout),
  totalWorkoutsInMonth: optional(list(ChartData)),
};
export interface YearInReviewStat extends Shape<typeof yearInReviewStatFields> {}
export const YearInReviewStat = record<YearInReviewStat>(
  'YearInReviewStat',
  yearInReviewStatFields,
);

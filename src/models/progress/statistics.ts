/*
 * Declares a member's statistics, from totals over all time to the metrics of one day. Five of the
 * records carry their type name in `$`, and the union `Statistic` uses it to tell them apart.
 * Their fields differ widely, so code must check `$` before it reads more than `total`. The
 * remaining records have a fixed place in the JSON and need no such name.
 */
import { integer, real, text } from '../kernel/codecs.ts';
import { list, map } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record, withKey } from '../kernel/record.ts';
import { union, wireName } from '../kernel/union.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';
import { Chart, ChartGroupType } from './charts.ts';

/**
 * The app's names differ from the JSON texts: `volume` stands for `volumes`, and
 * `externalWorkouts` for `external-workouts`. The fallback turns a type that the app does not know
 * into `other`, so that a new type does not make the whole map unreadable.
 */
export const StatisticType = wireEnum(
  'StatisticType',
  {
    programs: 'programs',
    workouts: 'workouts',
    movements: 'movements',
    volume: 'volumes',
    externalWorkouts: 'external-workouts',
    other: '',
  },
  { fallback: 'other' },
);
export type StatisticType = MemberOf<typeof StatisticType>;

/**
 * `movementIds` is required, while `total` may be missing, so the two need not be present
 * together.
 */
const statisticMovementFields = {
  $: wireName('StatisticMovement'),
  total: optional(integer),
  movementIds: list(text),
  topMovement: optional(text),
};
export interface StatisticMovement extends Shape<typeof statisticMovementFields> {}
/**
 * The second type argument names `$` as the field that the record itself supplies.
 */
export const StatisticMovement = record<StatisticMovement, '$'>(
  'StatisticMovement',
  statisticMovementFields,
);

const completedProgramFields = {
  name: text,
  subscriptionId: text,
};
export interface CompletedProgram extends Shape<typeof completedProgramFields> {}
export const CompletedProgram = record<CompletedProgram>(
  'CompletedProgram',
  completedProgramFields,
);

/**
 * `total` is an integer, but the workouts and the volume of programs are real numbers, so they may
 * need rounding for display.
 */
const statisticProgramsFields = {
  $: wireName('StatisticPrograms'),
  total: optional(integer),
  totalProgramVolume: optional(real),
  totalProgramWorkouts: optional(real),
  totalDuration: optional(real),
  programs: list(CompletedProgram),
};
export interface StatisticPrograms extends Shape<typeof statisticProgramsFields> {}
export const StatisticPrograms = record<StatisticPrograms, '$'>(
  'StatisticPrograms',
  statisticProgramsFields,
);

/**
 * `charts` has two levels: first the unit of time, then a text key that selects one chart. A
 * lookup is `charts?.get('month')?.get(key)`, and both steps can return undefined.
 */
const statisticVolumeFields = {
  $: wireName('StatisticVolume'),
  total: optional(integer),
  maxVolumeInWorkout: optional(real),
  maxVolumeInAWeek: optional(real),
  avgVolumePerWorkout: optional(real),
  avgVolumePerWeek: optional(real),
  charts: optional(map(ChartGroupType, map(text, Chart))),
};
export interface StatisticVolume extends Shape<typeof statisticVolumeFields> {}
export const StatisticVolume = record<StatisticVolume, '$'>(
  'StatisticVolume',
  statisticVolumeFields,
);

/**
 * Adds no fields to `total`, but needs its own `$`, because without it the union could not
 * distinguish it from the other statistics.
 */
const statisticWeeklyTargetFields = {
  $: wireName('StatisticWeeklyTarget'),
  total: optional(integer),
};
export interface StatisticWeeklyTarget extends Shape<typeof statisticWeeklyTargetFields> {}
export const StatisticWeeklyTarget = record<StatisticWeeklyTarget, '$'>(
  'StatisticWeeklyTarget',
  statisticWeeklyTargetFields,
);

/**
 * Uses the same two levels of `charts` as `StatisticVolume`, so code for charts can serve both.
 */
const statisticWorkoutsFields = {
  $: wireName('StatisticWorkouts'),
  total: optional(integer),
  maxWorkoutDuration: optional(real),
  avgWorkoutDuration: optional(real),
  totalTimeUnderTension: optional(real),
  maxWorkoutsPerWeek: optional(real),
  avgWorkoutsPerWeek: optional(real),
  totalDuration: optional(real),
  charts: optional(map(ChartGroupType, map(text, Chart))),
  totalFreeliftWorkouts: optional(integer),
  totalCustomWorkouts: optional(integer),
};
export interface StatisticWorkouts extends Shape<typeof statisticWorkoutsFields> {}
export const StatisticWorkouts = record<StatisticWorkouts, '$'>(
  'StatisticWorkouts',
  statisticWorkoutsFields,
);

/** A member's statistics of one type, which `$` contains. */
export type Statistic =
  | StatisticMovement
  | StatisticPrograms
  | StatisticVolume
  | StatisticWeeklyTarget
  | StatisticWorkouts;
/**
 * The keys equal the names that the records pass to `wireName`. If a constant is renamed, its key
 * here must stay the same, or `$` no longer matches. A new statistic must be added both here and
 * to the type above.
 */
export const Statistic = union<Statistic>('Statistic', {
  StatisticMovement,
  StatisticPrograms,
  StatisticVolume,
  StatisticWeeklyTarget,
  StatisticWorkouts,
});

/**
 * Has no `$`, so it is not a `Statistic`, although some of its totals look alike.
 */
const statisticTotalsFields = {
  totalVolume: optional(integer),
  totalWork: optional(integer),
  totalWorkouts: optional(integer),
  totalPrograms: optional(integer),
  totalMovements: optional(integer),
};
export interface StatisticTotals extends Shape<typeof statisticTotalsFields> {}
export const StatisticTotals = record<StatisticTotals>('StatisticTotals', statisticTotalsFields);

/**
 * The JSON key contains hyphens, so `withKey` maps it to a property name that code can use without
 * quotes.
 */
const weeklyTargetStatisticsFields = {
  weeklyTargetHits: withKey('weekly-target-hits', optional(StatisticWeeklyTarget)),
};
export interface WeeklyTargetStatistics extends Shape<typeof weeklyTargetStatisticsFields> {}
export const WeeklyTargetStatistics = record<WeeklyTargetStatistics>(
  'WeeklyTargetStatistics',
  weeklyTargetStatisticsFields,
);

/**
 * `date` stays text, so no time zone can shift it to another day. Work and external activities may
 * be missing, but volume and workouts may not.
 */
const dailyMetricsFields = {
  date: text,
  totalVolume: integer,
  totalWork: optional(integer),
  totalWorkouts: integer,
  totalExternalActivities: optional(integer),
};
export interface DailyMetrics extends Shape<typeof dailyMetricsFields> {}
export const DailyMetrics = record<DailyMetrics>('DailyMetrics', dailyMetricsFields);

/*
 * Combines the figures for complications into one record. `ComplicationsData` nests the member's
 * own totals next to achievements, a chart and general statistics that other modules declare. Each
 * of its parts is optional, so a reader must check one part before using it and cannot infer it
 * from another.
 */
import { dateTime, integer, text } from '../kernel/codecs.ts';
import { map } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import { AchievementStats } from './achievements.ts';
import { Chart } from './charts.ts';
import { Statistic, StatisticType, StatisticWeeklyTarget } from './statistics.ts';

const complicationsStatsFields = {
  lastActivityId: optional(text),
  lastActivityCompletedAt: optional(dateTime),
  lastActivityDuration: optional(integer),
  lastActivityTotalVolume: optional(integer),
  totalVolume: optional(integer),
  totalWork: optional(integer),
  strengthScore: optional(integer),
  streak: optional(integer),
  streakUpdatedByActivityId: optional(text),
};
export interface ComplicationsStats extends Shape<typeof complicationsStatsFields> {}
export const ComplicationsStats = record<ComplicationsStats>(
  'ComplicationsStats',
  complicationsStatsFields,
);

/**
 * `generalStats` maps a type to a statistic whose `$` tells which record it is. The weekly target
 * has a field of its own, because `StatisticType` has no member for it.
 */
const complicationsDataFields = {
  complicationStats: optional(ComplicationsStats),
  achievementStats: optional(AchievementStats),
  workoutsStats: optional(Chart),
  generalStats: optional(map(StatisticType, Statistic)),
  statisticWeeklyTarget: optional(StatisticWeeklyTarget),
};
export interface ComplicationsData extends Shape<typeof complicationsDataFields> {}
export const ComplicationsData = record<ComplicationsData>(
  'ComplicationsData',
  complicationsDataFields,
);

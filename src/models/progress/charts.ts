/*
 * Declares the chart records that the statistics, the complications and the year in review share,
 * and the units of time by which charts are grouped.
 */
import { integer, real, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

/**
 * Serves as the key of the outer map in `StatisticVolume` and `StatisticWorkouts`, so its texts
 * are JSON keys there.
 */
export const ChartGroupType = wireEnum('ChartGroupType', {
  month: 'month',
  week: 'week',
  day: 'day',
  other: 'other',
});
export type ChartGroupType = MemberOf<typeof ChartGroupType>;

/**
 * Both fields are optional, so a point may lack its total, which is not the same as a total of 0.
 */
const chartDataFields = {
  date: optional(text),
  total: optional(integer),
};
export interface ChartData extends Shape<typeof chartDataFields> {}
export const ChartData = record<ChartData>('ChartData', chartDataFields);

const chartFields = {
  totalWorkouts: optional(integer),
  totalVolume: optional(integer),
  totalWork: optional(integer),
  totalTimeUnderTension: optional(real),
  totalDuration: optional(real),
  chartData: optional(list(ChartData)),
};
export interface Chart extends Shape<typeof chartFields> {}
export const Chart = record<Chart>('Chart', chartFields);

import { format } from 'date-fns';
import { dayAfter, startOfDay } from '#models/kernel/calendarDay.ts';
import { toDate } from '#models/kernel/dateTime.ts';
import type { ChartGroupType } from '#models/progress/charts.ts';

/** "Mar 2026". The keys are saved with the charts: they are the same in all languages. */
export const monthKey = (date: Date): string => format(date, 'MMM y');

/**
 * Under what a statistic keeps the chart that ends with this day: its year, its month or the day. One by
 * days says how many it has, since a month may end with its last week.
 */
export function statisticChartKey(lastDay: string, group: ChartGroupType, limit?: number): string {
  if (group === 'month') return lastDay.slice(0, 4);
  if (group === 'week') return monthKey(toDate(startOfDay(lastDay)));
  return `${lastDay} (${limit})`;
}

/** The days of a month, which is named by its last one, and of the month before, to compare it with. */
export function daysOfTwoMonths(lastDay: string): number {
  const days = Number(lastDay.slice(8));
  return days + Number(dayAfter(lastDay, -days).slice(8));
}

/** The chart of those days. */
export const reviewChartKey = (lastDay: string): string =>
  statisticChartKey(lastDay, 'day', daysOfTwoMonths(lastDay));

import { format } from 'date-fns';
import { dayAfter, startOfDay } from '#models/kernel/calendarDay.ts';
import { toDate } from '#models/kernel/dateTime.ts';
import type { ChartGroupType } from '#models/progress/charts.ts';

/**
 * Returns a key such as "Mar 2026". The keys are saved with the charts, so they don't depend on the
 * language.
 */
export const monthKey = (date: Date): string => format(date, 'MMM y');

/**
 * Returns the key of a chart that ends on this day: the year, the month or the day. For a chart by
 * days, the key includes their number, because a week and a month can end on the same day.
 */
export function statisticChartKey(lastDay: string, group: ChartGroupType, limit?: number): string {
  if (group === 'month') return lastDay.slice(0, 4);
  if (group === 'week') return monthKey(toDate(startOfDay(lastDay)));
  return `${lastDay} (${limit})`;
}

/**
 * Returns the number of days in a month and in the previous one, for a comparison. `lastDay` is the
 * last day of the month.
 */
export function daysOfTwoMonths(lastDay: string): number {
  const days = Number(lastDay.slice(8));
  return days + Number(dayAfter(lastDay, -days).slice(8));
}

/** Returns the key of the chart with these days. */
export const reviewChartKey = (lastDay: string): string =>
  statisticChartKey(lastDay, 'day', daysOfTwoMonths(lastDay));

import { format } from 'date-fns';
import { dayOf } from '#models/kernel/calendarDay.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { toDate } from '#models/kernel/dateTime.ts';
import type { ChartGroupType } from '#models/progress/charts.ts';

/** "Mar 2026". The keys are saved with the charts: they are the same in all languages. */
export const monthKey = (date: Date): string => format(date, 'MMM y');

/** Under what a statistic keeps the chart that ends at this moment: its year, month or day. */
export function statisticChartKey(end: DateTime, group: ChartGroupType): string {
  if (group === 'month') return dayOf(end).slice(0, 4);
  return group === 'week' ? monthKey(toDate(end)) : dayOf(end);
}

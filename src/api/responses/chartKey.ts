import { dayOf } from '#models/kernel/calendarDay.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { toDate } from '#models/kernel/dateTime.ts';
import type { ChartGroupType } from '#models/progress/charts.ts';

// The keys are saved with the charts: they must not change with the device's language.
export const monthLabel = new Intl.DateTimeFormat('en-US', { year: 'numeric', month: 'short' });

/** Under what a statistic keeps the chart that ends at this moment: its year, month or day. */
export function statisticChartKey(end: DateTime, group: ChartGroupType): string {
  if (group === 'month') return dayOf(end).slice(0, 4);
  return group === 'week' ? monthLabel.format(toDate(end)) : dayOf(end);
}

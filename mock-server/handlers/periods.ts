import {
  eachDayOfInterval,
  eachMonthOfInterval,
  eachWeekOfInterval,
  endOfMonth,
  endOfWeek,
  parseISO,
  startOfMonth,
  startOfYear,
} from 'date-fns';
import { dayAfter, dayOf } from '#models/kernel/calendarDay.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { fromDate } from '#models/kernel/dateTime.ts';
import type { ChartGroupType } from '#models/progress/charts.ts';
import { today } from '../data/days.ts';

/** A range of days, including both ends. */
interface Period {
  readonly from: string;
  readonly to: string;
}

export const isIn =
  ({ from, to }: Period) =>
  (moment: DateTime): boolean => {
    const day = dayOf(moment);
    return day >= from && day <= to;
  };

/**
 * Returns the requested period: "limit" days up to "endDate". Without "limit", all days up to
 * "endDate".
 */
export function askedPeriod(query: URLSearchParams): Period {
  const to = query.get('endDate') ?? today();
  const days = Number(query.get('limit') ?? 0);
  return { from: days > 0 ? dayAfter(to, 1 - days) : '0000-01-01', to };
}

/**
 * Returns the period of each bar in a chart: the days up to the end date, the weeks of its month,
 * or the months of its year.
 */
export function chartPeriods(group: ChartGroupType, query: URLSearchParams): readonly Period[] {
  const period = askedPeriod(query);
  const end = parseISO(period.to);
  if (group === 'month')
    return eachMonthOfInterval({ start: startOfYear(end), end }).map((start) => ({
      from: dayOf(fromDate(start)),
      to: dayOf(fromDate(endOfMonth(start))),
    }));
  if (group === 'week')
    return eachWeekOfInterval(
      { start: startOfMonth(end), end: endOfMonth(end) },
      { weekStartsOn: 1 },
    )
      .filter((monday) => monday >= startOfMonth(end))
      .map((monday) => ({
        from: dayOf(fromDate(monday)),
        to: dayOf(fromDate(endOfWeek(monday, { weekStartsOn: 1 }))),
      }));
  const start = query.has('limit') ? parseISO(period.from) : startOfMonth(end);
  return eachDayOfInterval({ start, end }).map((date) => {
    const day = dayOf(fromDate(date));
    return { from: day, to: day };
  });
}

import {
  eachDayOfInterval,
  eachMonthOfInterval,
  eachWeekOfInterval,
  endOfMonth,
  endOfWeek,
  parseISO,
  startOfMonth,
  startOfYear,
  subDays,
} from 'date-fns';
import type { DateTime } from '#models/kernel/dateTime.ts';
import type { ChartGroupType } from '#models/progress/charts.ts';
import { dayOf, dayOfMoment, today } from '../worlds/days.ts';

/** A range of days, including both ends. */
interface Period {
  readonly from: string;
  readonly to: string;
}

export const isIn =
  ({ from, to }: Period) =>
  (moment: DateTime): boolean => {
    const day = dayOfMoment(moment);
    return day >= from && day <= to;
  };

/**
 * Returns the requested period: "limit" days up to "endDate". Without "limit", all days up to
 * "endDate".
 */
export function askedPeriod(query: URLSearchParams): Period {
  const to = query.get('endDate') ?? today();
  const days = Number(query.get('limit') ?? 0);
  return { from: days > 0 ? dayOf(subDays(parseISO(to), days - 1)) : '0000-01-01', to };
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
      from: dayOf(start),
      to: dayOf(endOfMonth(start)),
    }));
  if (group === 'week')
    return eachWeekOfInterval(
      { start: startOfMonth(end), end: endOfMonth(end) },
      { weekStartsOn: 1 },
    )
      .filter((monday) => monday >= startOfMonth(end))
      .map((monday) => ({
        from: dayOf(monday),
        to: dayOf(endOfWeek(monday, { weekStartsOn: 1 })),
      }));
  const start = query.has('limit') ? parseISO(period.from) : startOfMonth(end);
  return eachDayOfInterval({ start, end }).map((date) => ({ from: dayOf(date), to: dayOf(date) }));
}

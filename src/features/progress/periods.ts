/*
 * Splits the time from a first day to today into consecutive weeks, months or years, oldest first.
 * A table holds one function per kind that turns an index into a period, and a loop raises the
 * index until a period would start after today.
 */
import { endOfMonth, firstOfMonth, monthAfter, monthName } from '#design/calendar/months.ts';
import { weekDates } from '#l10n/weekLabel.ts';
import { dayAfter, startOfWeek } from '#models/kernel/calendarDay.ts';

export type PeriodKind = 'week' | 'month' | 'year';

export interface Period {
  readonly title: string;
  readonly lastDay: string;
}

const periodAt: Readonly<
  Record<PeriodKind, (first: string, index: number, today: string) => { start: string } & Period>
> = {
  week: (first, index, today) => {
    const start = dayAfter(startOfWeek(first), 7 * index);
    return { start, title: weekDates(start, today), lastDay: dayAfter(start, 6) };
  },
  // A week belongs to the month of its Monday.
  month: (first, index, today) => {
    // If the first day is Friday 2026-05-01, its Monday is April 27, so the list begins with
    // April.
    const start = monthAfter(firstOfMonth(startOfWeek(first)), index);
    return { start, title: monthName(start, today), lastDay: endOfMonth(start) };
  },
  year: (first, index) => {
    const year = String(Number(first.slice(0, 4)) + index);
    return { start: `${year}-01-01`, title: year, lastDay: `${year}-12-31` };
  },
};

/** Returns all weeks, months or years from the first day to today. */
export function periodsBetween(kind: PeriodKind, first: string, today: string): readonly Period[] {
  const periods: Period[] = [];
  // A first day in the future is replaced by today, so the list has at least the current period.
  const begin = first < today ? first : today;
  for (let index = 0; ; index++) {
    const { start, ...period } = periodAt[kind](begin, index, today);
    // Days compare correctly as text because they are written year first. The last period may end
    // after today.
    if (start > today) return periods;
    periods.push(period);
  }
}

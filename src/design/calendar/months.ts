import { formatDate } from '#l10n/format.ts';
import { dayAfter, startOfDay } from '#models/kernel/calendarDay.ts';
import { toDate } from '#models/kernel/dateTime.ts';

const DAYS_A_WEEK = 7;

/** The days of a week. Days that aren't shown are undefined. */
type Week = readonly (string | undefined)[];

/** Returns the day of the week. Monday is 0. */
const weekdayOf = (day: string): number => (toDate(startOfDay(day)).getDay() + 6) % DAYS_A_WEEK;

/** Returns all days from `first` to `last`, in weeks that begin on Monday. */
export function weeksBetween(first: string, last: string): readonly Week[] {
  const weeks: Week[] = [];
  for (let monday = dayAfter(first, -weekdayOf(first)); monday <= last;) {
    weeks.push(
      Array.from({ length: DAYS_A_WEEK }, (_, index) => dayAfter(monday, index)).map((day) =>
        day < first || day > last ? undefined : day,
      ),
    );
    monday = dayAfter(monday, DAYS_A_WEEK);
  }
  return weeks;
}

export const firstOfMonth = (day: string): string => `${day.slice(0, 7)}-01`;

/**
 * Returns the first day of the month that is a number of months later. The number can be negative.
 */
export function monthAfter(day: string, months: number): string {
  const month = Number(day.slice(0, 4)) * 12 + Number(day.slice(5, 7)) - 1 + months;
  const parts = [Math.floor(month / 12), (month % 12) + 1, 1];
  return parts.map((part) => String(part).padStart(2, '0')).join('-');
}

export const endOfMonth = (day: string): string => dayAfter(monthAfter(day, 1), -1);

/** Returns "March" for a month of this year, and "Mar 2028" for others. */
export const monthName = (month: string, today: string): string =>
  formatDate(month, month.slice(0, 4) === today.slice(0, 4) ? 'MMMM' : 'MMM y');

/**
 * Returns the day to select after the member has changed the month: the same day of the month as
 * the selected day or today, whichever is higher. In a shorter month, it is the last day.
 */
export function dayInMonth(month: string, selected: string, today: string): string {
  const later = selected.slice(8) > today.slice(8) ? selected : today;
  const last = endOfMonth(month);
  return later.slice(8) > last.slice(8) ? last : month.slice(0, 8) + later.slice(8);
}

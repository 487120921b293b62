import { dayAfter } from '#models/kernel/calendarDay.ts';
import { formatDate } from './format.ts';
import { progressTexts } from './progress.ts';

/** Returns the dates of the week that begins on a Monday: "Mar 3 – 9" or "Feb 24 – Mar 2, 2025". */
export function weekDates(monday: string, today: string): string {
  const sunday = dayAfter(monday, 6);
  const yearOf = (day: string) => day.slice(0, 4);
  const isThisYear = (day: string) => yearOf(day) === yearOf(today);
  if (yearOf(monday) !== yearOf(sunday)) {
    const end = formatDate(sunday, isThisYear(sunday) ? 'MMM d' : 'MMM d, y');
    return `${formatDate(monday, 'MMM d, y')} – ${end}`;
  }
  const isOneMonth = monday.slice(0, 7) === sunday.slice(0, 7);
  const end = formatDate(sunday, isOneMonth ? 'd' : 'MMM d');
  const year = isThisYear(monday) ? '' : `, ${yearOf(monday)}`;
  return `${formatDate(monday, 'MMM d')} – ${end}${year}`;
}

/** Like `weekDates`, but returns "This Week" for the current week. */
export const weekLabel = (monday: string, today: string): string =>
  dayAfter(monday, 6) >= today ? progressTexts.thisWeek : weekDates(monday, today);

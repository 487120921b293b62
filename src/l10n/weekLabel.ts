import { dayAfter } from '#models/kernel/calendarDay.ts';
import { formatDate } from './format.ts';
import { progressTexts } from './progress.ts';

/** What a week is called that begins on this Monday: "This Week", "Mar 3 – 9", "Feb 24 – Mar 2, 2025". */
export function weekLabel(monday: string, today: string): string {
  const sunday = dayAfter(monday, 6);
  if (sunday >= today) return progressTexts.thisWeek;
  const yearOf = (day: string) => day.slice(0, 4);
  const isThisYear = (day: string) => yearOf(day) === yearOf(today);
  const withYear = (day: string) => formatDate(day, isThisYear(day) ? 'MMM d' : 'MMM d, y');
  if (yearOf(monday) !== yearOf(sunday)) return `${withYear(monday)} – ${withYear(sunday)}`;
  const isOneMonth = monday.slice(0, 7) === sunday.slice(0, 7);
  const end = formatDate(sunday, isOneMonth ? 'd' : 'MMM d');
  const year = isThisYear(monday) ? '' : `, ${yearOf(monday)}`;
  return `${formatDate(monday, 'MMM d')} – ${end}${year}`;
}

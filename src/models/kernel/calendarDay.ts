import type { DateTime } from './dateTime.ts';
import { fromDate, now, parseDateTime, toDate } from './dateTime.ts';

// A calendar day is `yyyy-MM-dd` text: two compare as texts, and no time zone moves them.

/** The day on which a moment falls, where the member is. */
export function dayOf(moment: DateTime): string {
  const date = toDate(moment);
  const parts = [date.getMonth() + 1, date.getDate()].map((part) => String(part).padStart(2, '0'));
  return [String(date.getFullYear()).padStart(4, '0'), ...parts].join('-');
}

/** The moment at which a day begins, where the member is. */
export const startOfDay = (day: string): DateTime => parseDateTime(day)!;

/** The day that comes so many days later; with a negative number, earlier. */
export function dayAfter(day: string, days: number): string {
  const date = toDate(startOfDay(day));
  date.setDate(date.getDate() + days);
  return dayOf(fromDate(date));
}

/** The Monday of the week that a day belongs to. */
export const startOfWeek = (day: string): string =>
  dayAfter(day, -((toDate(startOfDay(day)).getDay() + 6) % 7));

/** The day that a text names; a time behind it doesn't count. */
export const dayIn = (text = ''): string | undefined => /^\d{4}-\d\d-\d\d/.exec(text)?.[0];

/** Whole years since a birth date, if it can be read. */
export function ageInYears(
  birthDate: string | undefined,
  today = dayOf(now()),
): number | undefined {
  const birthday = dayIn(birthDate);
  if (birthday === undefined) return undefined;
  const years = Number(today.slice(0, 4)) - Number(birthday.slice(0, 4));
  return today.slice(5) < birthday.slice(5) ? years - 1 : years;
}

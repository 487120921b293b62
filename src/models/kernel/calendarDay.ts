import type { DateTime } from './dateTime.ts';
import { fromDate, now, parseDateTime, toDate } from './dateTime.ts';

// Calendar days are `yyyy-MM-dd` strings. They sort as strings, and don't depend on time zones.

/** Returns the local calendar day of a time. */
export function dayOf(moment: DateTime): string {
  const date = toDate(moment);
  const parts = [date.getMonth() + 1, date.getDate()].map((part) => String(part).padStart(2, '0'));
  return [String(date.getFullYear()).padStart(4, '0'), ...parts].join('-');
}

/**
 * Returns the time at which the day begins in the local time zone. Ignores a time after the day,
 * because midnight in UTC can be on the day before in local time.
 */
export const startOfDay = (day: string): DateTime => parseDateTime(dayIn(day) ?? day)!;

/** Adds a number of days, which can be negative. */
export function dayAfter(day: string, days: number): string {
  const date = toDate(startOfDay(day));
  date.setDate(date.getDate() + days);
  return dayOf(fromDate(date));
}

/** Returns the Monday of the week that contains the day. */
export const startOfWeek = (day: string): string =>
  dayAfter(day, -((toDate(startOfDay(day)).getDay() + 6) % 7));

/** Returns the day at the start of a string, without the time. Undefined if there is none. */
export const dayIn = (text = ''): string | undefined => /^\d{4}-\d\d-\d\d/.exec(text)?.[0];

/** Returns the age in whole years, or undefined if the birth date can't be parsed. */
export function ageInYears(
  birthDate: string | undefined,
  today = dayOf(now()),
): number | undefined {
  const birthday = dayIn(birthDate);
  if (birthday === undefined) return undefined;
  const years = Number(today.slice(0, 4)) - Number(birthday.slice(0, 4));
  return today.slice(5) < birthday.slice(5) ? years - 1 : years;
}

import { addDays, format } from 'date-fns';
import { dayOf } from '#models/kernel/calendarDay.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { fromDate, now, toDate } from '#models/kernel/dateTime.ts';

// All dates are relative to today. Days are `yyyy-MM-dd` strings, as in the app. Times are in the
// time zone of the mock server.

export const today = (): string => dayOf(now());

/** Returns a time relative to today: `momentAt(-3, 18.5)` is 6:30 pm three days ago. */
export function momentAt(daysFromToday: number, hour = 0): DateTime {
  const moment = addDays(new Date(), daysFromToday);
  moment.setHours(0, Math.round(hour * 60), 0, 0);
  return fromDate(moment);
}

/** Caches the result of `make` until midnight, for all mock servers in this process. */
export function onceADay<T>(make: () => T): () => T {
  let made: { readonly midnight: DateTime; readonly value: T } | undefined;
  return () => {
    const midnight = momentAt(0);
    if (made?.midnight !== midnight) made = { midnight, value: make() };
    return made.value;
  };
}

/**
 * Returns the local time in ISO format. The "Z" at the end is wrong, but histories and achievements
 * contain local times in this format.
 */
export const wallClock = (moment: DateTime): string =>
  `${format(toDate(moment), "yyyy-MM-dd'T'HH:mm:ss")}Z`;

/** Like `wallClock`, but in the member's time zone. */
export const wallClockIn = (timeZone: string, moment: DateTime): string =>
  `${toDate(moment).toLocaleString('sv', { timeZone }).replace(' ', 'T')}Z`;

/** Distributes workouts over a week. Returns their days, starting at 0. */
export const spreadOverWeek = (workouts: number): readonly number[] =>
  Array.from({ length: workouts }, (_, index) => Math.floor((index * 7) / workouts));

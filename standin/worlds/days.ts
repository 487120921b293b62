import { addDays, format, parseISO } from 'date-fns';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { fromDate, toDate } from '#models/kernel/dateTime.ts';

// Everything in a world lies some days before or after today. A day is `yyyy-MM-dd` text, as the
// app has it; its hours are those of the computer that runs the cloud.

export const dayOf = (date: Date): string => format(date, 'yyyy-MM-dd');
export const dayOfMoment = (moment: DateTime): string => dayOf(toDate(moment));
export const today = (): string => dayOf(new Date());
export const dayAfter = (day: string, days: number): string => dayOf(addDays(parseISO(day), days));

/** A time on a day some days from today: `momentAt(-3, 18.5)` is half past six, three days ago. */
export function momentAt(daysFromToday: number, hour = 0): DateTime {
  const moment = addDays(new Date(), daysFromToday);
  moment.setHours(0, Math.round(hour * 60), 0, 0);
  return fromDate(moment);
}

/** Keeps what `make` makes for all clouds of this process, until the next day begins. */
export function onceADay<T>(make: () => T): () => T {
  let made: { readonly midnight: DateTime; readonly value: T } | undefined;
  return () => {
    const midnight = momentAt(0);
    if (made?.midnight !== midnight) made = { midnight, value: make() };
    return made.value;
  };
}

/** The wall clock's time, whatever its "Z" says: histories and achievements carry it beside the moment. */
export const wallClock = (moment: DateTime): string =>
  `${format(toDate(moment), "yyyy-MM-dd'T'HH:mm:ss")}Z`;

/** The same where the member is. */
export const wallClockIn = (timeZone: string, moment: DateTime): string =>
  `${toDate(moment).toLocaleString('sv', { timeZone }).replace(' ', 'T')}Z`;

/** The days of a week, counted from its first, on which so many workouts fall. */
export const spreadOverWeek = (workouts: number): readonly number[] =>
  Array.from({ length: workouts }, (_, at) => Math.floor((at * 7) / workouts));

import type { DateTime } from '#models/kernel/dateTime.ts';
import { toDate } from '#models/kernel/dateTime.ts';

let cached: { readonly offset: number; readonly name: string } | undefined;

/**
 * Returns the name of the time zone, such as "Europe/Berlin". It is cached, because the browser
 * takes a third of a millisecond to return it.
 */
export function timeZone(): string {
  const offset = new Date().getTimezoneOffset();
  if (cached?.offset !== offset)
    cached = { offset, name: Intl.DateTimeFormat().resolvedOptions().timeZone };
  return cached.name;
}

/** Returns the offset of the phone's time zone from UTC at this time, in seconds. */
export const timeZoneOffset = (time: DateTime): number =>
  -60 * toDate(time).getTimezoneOffset() + 0; // avoid -0

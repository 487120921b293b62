import type { DateTime } from '#models/kernel/dateTime.ts';
import { toDate } from '#models/kernel/dateTime.ts';

let known: { readonly offset: number; readonly name: string } | undefined;

/** The zone's name, as in "Europe/Berlin". To ask the browser takes a third of a millisecond. */
export function timeZone(): string {
  const offset = new Date().getTimezoneOffset();
  if (known?.offset !== offset)
    known = { offset, name: Intl.DateTimeFormat().resolvedOptions().timeZone };
  return known.name;
}

/** How far the phone's clock is ahead of UTC on that day, in seconds. */
export const timeZoneOffset = (moment: DateTime): number =>
  -60 * toDate(moment).getTimezoneOffset() + 0; // never -0

import type { DateTime } from '#models/kernel/dateTime.ts';

// Strength scores are asked for by a number of days, and that number tells which chart they are for.

export const PAST_MONTH = 30;
export const PAST_6_MONTHS = 180;

const DAY = 86_400_000_000;

/** For all scores since the member joined: their days by the server's calendar, and one to spare. */
export function allTimeLimit(joined: DateTime, today: DateTime): number {
  const days = Math.floor(today / DAY) - Math.floor(joined / DAY) + 2;
  return days === PAST_MONTH || days === PAST_6_MONTHS ? days + 1 : days;
}

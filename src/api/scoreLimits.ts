import type { AppState } from '#models/AppState.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import { selectSignedInMember } from '#store/member.ts';

// Strength scores are asked for by a number of days, and that number tells which chart they are for.

export const PAST_MONTH = 30;
export const PAST_6_MONTHS = 180;

const DAY = 86_400_000_000;

/** Asks for all scores since the member joined: for their days by the server's calendar, and one to spare. */
export function allTimeScores(state: AppState, today = now()) {
  const joined = selectSignedInMember(state)?.createdAt ?? today;
  const days = Math.floor(today / DAY) - Math.floor(joined / DAY) + 2;
  const limit = days === PAST_MONTH || days === PAST_6_MONTHS ? days + 1 : days;
  return { limit, endDate: dayOf(today) };
}

import type { AppState } from '#models/AppState.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { days, now } from '#models/kernel/dateTime.ts';
import { selectSignedInMember } from '#store/member.ts';

// Numbers of days for the strength score charts. The store uses this number to assign a response to
// its chart.

export const PAST_MONTH = 30;
export const PAST_6_MONTHS = 180;

/**
 * Returns the query for all scores since the member joined. Includes a spare day for time zones,
 * and avoids the limits of the other charts.
 */
export function allTimeScores(state: AppState, today = now()) {
  const joined = selectSignedInMember(state)?.createdAt ?? today;
  const dayCount = Math.floor(today / days(1)) - Math.floor(joined / days(1)) + 2;
  const limit = dayCount === PAST_MONTH || dayCount === PAST_6_MONTHS ? dayCount + 1 : dayCount;
  return { limit, endDate: dayOf(today) };
}

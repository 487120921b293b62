import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import type { Saved } from '#api/request/response.ts';
import { assertAllSucceeded } from '#api/request/response.ts';
import { UserFacingError } from '#design/hooks/userFacingError.ts';
import { programsTexts } from '#l10n/programs.ts';
import { dayAfter, dayOf } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

/** A range of days, including the first and the last. */
export interface Days {
  readonly from: string;
  readonly to: string;
}

const COMING_DAYS = 30;

export function comingDays(): Days {
  const today = dayOf(now());
  return { from: today, to: dayAfter(today, COMING_DAYS) };
}

/** Loads the member's schedule for these days into the store, optionally with recent activities. */
export const loadCalendar = (
  userId: string,
  { from, to }: Days,
  options: { readonly includeRecentActivities?: boolean } = {},
) =>
  apiRequest(endpoints.calendar, {
    params: { userId },
    query: { upcomingStartDate: from, upcomingEndDate: to, includeDailyLift: true, ...options },
  });

/**
 * Changes the member's schedule, and then reloads the affected days: those between `from`, which
 * loses or changes a workout, and `to`, which gets one. Also reloads the home tab.
 */
export async function changeSchedule(
  send: (userId: string) => Promise<Saved>,
  touched: Days | Pick<Days, 'from'> | Pick<Days, 'to'>,
): Promise<void> {
  // If the page has been open since yesterday, its first day may be over.
  if ('to' in touched && touched.to < dayOf(now()))
    throw new UserFacingError(programsTexts.dayIsOver);
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  assertAllSucceeded(await send(userId));
  const days = Object.values(touched).toSorted((one, other) => (one < other ? -1 : 1));
  await Promise.all([
    loadCalendar(userId, { from: days[0]!, to: days.at(-1)! }),
    apiRequest(endpoints.todayTile, { params: { userId } }),
  ]);
}

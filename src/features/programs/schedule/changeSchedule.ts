import { endpoints } from '#api/endpoints.ts';
import type { Saved } from '#api/request/answer.ts';
import { checked } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { Refusal } from '#design/screen/refusal.ts';
import { programsTexts } from '#l10n/programs.ts';
import { dayAfter, dayOf } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

/** The first and the last of some days. */
export interface Days {
  readonly from: string;
  readonly to: string;
}

const COMING_DAYS = 30;

export function comingDays(): Days {
  const today = dayOf(now());
  return { from: today, to: dayAfter(today, COMING_DAYS) };
}

/** Brings these days of the member's plan into the store, and on wish what was done lately. */
export const loadCalendar = (
  userId: string,
  { from, to }: Days,
  wishes: { readonly includeRecentActivities?: boolean } = {},
) =>
  apiRequest(endpoints.calendar, {
    params: { userId },
    query: { upcomingStartDate: from, upcomingEndDate: to, includeDailyLift: true, ...wishes },
  });

/**
 * Changes the member's plan, and then loads anew what it touches: the day `from` which something goes or on
 * which it changes, the one `to` which it comes, all between them, and those of the home tab.
 */
export async function changeSchedule(
  send: (userId: string) => Promise<Saved>,
  touched: Days | Pick<Days, 'from'> | Pick<Days, 'to'>,
): Promise<void> {
  // The page may have been open since yesterday: no schedule would show what comes there.
  if ('to' in touched && touched.to < dayOf(now())) throw new Refusal(programsTexts.dayIsOver);
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  checked(await send(userId));
  const days = Object.values(touched).toSorted((one, other) => (one < other ? -1 : 1));
  await Promise.all([
    loadCalendar(userId, { from: days[0]!, to: days.at(-1)! }),
    apiRequest(endpoints.todayTile, { params: { userId } }),
  ]);
}

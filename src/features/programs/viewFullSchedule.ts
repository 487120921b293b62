/*
 * Requests the calendar from today on, with progress shown meanwhile, and opens the schedule page
 * only if the request succeeds. The page gets the requested range and the days that the store
 * holds by then.
 */
import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { withProgressOrBack } from '#design/layer/showAppModal.tsx';
import { dayAfter, dayOf, startOfDay } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';

const DAYS = 30;

const loadCalendar = (userId: string, from: string, to: string) =>
  apiRequest(endpoints.calendar, {
    params: { userId },
    query: { upcomingStartDate: from, upcomingEndDate: to, includeDailyLift: true },
  });

/** Opens the schedule of the next weeks once it is there. */
export async function viewFullSchedule(userId: string): Promise<void> {
  const today = dayOf(now());
  // With 30 days, a range from 1 May ends on 31 May.
  const end = dayAfter(today, DAYS);
  const answer = await withProgressOrBack(() => loadCalendar(userId, today, end));
  // Without a successful answer the member stays on the current page.
  if (!answer || !isSuccess(answer)) return;
  // The store is read only now, after the request has ended.
  goTo('fullSchedule', {
    initialStartDate: startOfDay(today),
    initialEndDate: startOfDay(end),
    extra: selectFromStore((state) => state.calendar?.dailySchedules),
  });
}

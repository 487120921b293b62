/*
 * Loads what is needed to plan a program's weekdays, and saves the chosen weekdays. Requests and
 * reads meet in the store: the enrollment is fetched first, because its `programId` tells which
 * program to fetch next. Saving goes through `changeSchedule`, and fetches the enrollment again
 * after the server has accepted the new days.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { currentLoad } from '#api/request/load.ts';
import { assertSuccess, isSuccess } from '#api/request/response.ts';
import { WeekDays } from '#models/catalogue/program.ts';
import { selectFromStore } from '#store/appStore.ts';
import { changeSchedule, comingDays } from '../schedule/changeSchedule.ts';
import type { ActiveDays } from './activeDays.ts';
import { toWeekDays } from './activeDays.ts';

const enrollmentOf = (id: string) => selectFromStore((state) => state.programEnrollments?.get(id));

/** Loads an enrollment and its program, unless they are already in the store. */
export async function loadEnrollmentSchedule(userId: string, subscriptionId: string) {
  // A reload skips both store checks below, so the enrollment and the program are requested even
  // if the store has them.
  const isReload = currentLoad()?.isReload;
  if (isReload || !enrollmentOf(subscriptionId))
    assertSuccess(
      await apiRequest(endpoints.programEnrollment, { params: { userId, subscriptionId } }),
    );
  // Must be read after the request above, which may only now have put the enrollment in the store.
  const programId = enrollmentOf(subscriptionId)?.programId ?? '';
  if (isReload || !selectFromStore((state) => state.programs?.has(programId)))
    assertSuccess(await apiRequest(endpoints.programDetails, { params: { programId } }));
}

/** Schedules the workouts of a program on these weekdays. */
export const saveWeeklyCadence = (id: string, days: ActiveDays): Promise<void> =>
  changeSchedule(async (userId) => {
    const body = { weeklyCadence: [WeekDays.write(toWeekDays(days))] };
    const response = await apiPost(endpoints.cadence, { params: { userId, id }, body });
    // The result of this request isn't checked. Whether saving succeeded depends on `response`
    // alone.
    if (isSuccess(response))
      await apiRequest(endpoints.programEnrollment, { params: { userId, subscriptionId: id } });
    return response;
  }, comingDays());

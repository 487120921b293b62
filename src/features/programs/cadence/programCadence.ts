import { endpoints } from '#api/endpoints.ts';
import { isSuccess, succeeded } from '#api/request/answer.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { presentLoad } from '#api/request/load.ts';
import { WeekDays } from '#models/catalogue/program.ts';
import { selectFromStore } from '#store/appStore.ts';
import { changeSchedule, comingDays } from '../schedule/changeSchedule.ts';
import type { ActiveDays } from './activeDays.ts';
import { toWeekDays } from './activeDays.ts';

const enrollmentOf = (id: string) => selectFromStore((state) => state.programEnrollments?.get(id));

/** Loads an enrollment and its program, unless they are already in the store. */
export async function loadEnrollmentSchedule(userId: string, subscriptionId: string) {
  const isReload = presentLoad()?.isReload;
  if (isReload || !enrollmentOf(subscriptionId))
    succeeded(
      await apiRequest(endpoints.programEnrollment, { params: { userId, subscriptionId } }),
    );
  const programId = enrollmentOf(subscriptionId)?.programId ?? '';
  if (isReload || !selectFromStore((state) => state.programs?.has(programId)))
    succeeded(await apiRequest(endpoints.programDetails, { params: { programId } }));
}

/** Schedules the workouts of a program on these weekdays. */
export const saveWeeklyCadence = (id: string, days: ActiveDays): Promise<void> =>
  changeSchedule(async (userId) => {
    const body = { weeklyCadence: [WeekDays.write(toWeekDays(days))] };
    const answer = await apiPost(endpoints.cadence, { params: { userId, id }, body });
    if (isSuccess(answer))
      await apiRequest(endpoints.programEnrollment, { params: { userId, subscriptionId: id } });
    return answer;
  }, comingDays());

import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { freeLiftWorkoutId } from '#models/catalogue/specialWorkouts.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

export const loadWorkoutSummary = (userId: string, id: string, isExternal: boolean) =>
  apiRequest(isExternal ? endpoints.externalWorkoutSummary : endpoints.workoutSummary, {
    params: { userId, id },
  });

/** What a summary can do without: many a workout has no heart rates, and some are no longer published. */
export async function loadSummaryExtras(ownerId: string, id: string, workoutId: string) {
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  const activity = { userId: ownerId, activityId: id };
  await Promise.all([
    apiRequest(endpoints.coaches, { cache: true }),
    apiRequest(endpoints.favorites, { params: { userId }, cache: true }),
    apiRequest(endpoints.userAchievements, { params: { userId: ownerId } }),
    apiRequest(endpoints.reactionMetrics, { params: activity }),
    apiRequest(endpoints.workoutSummaryMuscleUtilization, { params: { userId, id } }),
    workoutId !== freeLiftWorkoutId &&
      apiRequest(endpoints.workoutDetails, { params: { workoutId } }),
    ...(userId === ownerId
      ? [
          apiRequest(endpoints.heartRates, { params: { userId, workoutActivityId: id } }),
          apiRequest(endpoints.heartRateZones, { params: { userId }, cache: true }),
        ]
      : []),
  ]);
}

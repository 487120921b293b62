import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { offsetPages } from '#api/request/pagination.ts';
import { assertSuccess, isClientError, isSuccess } from '#api/request/response.ts';
import { isFirstWorkoutId } from '#features/content/openWorkoutSummary.ts';
import {
  baselineWorkoutIds,
  freeLiftWorkoutId,
  progressiveBaselineIds,
} from '#models/catalogue/specialWorkouts.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

export const loadWorkoutSummary = (userId: string, id: string, isExternal: boolean) =>
  apiRequest(isExternal ? endpoints.externalWorkoutSummary : endpoints.workoutSummary, {
    params: { userId, id },
  });

/**
 * Loads additional data of a summary. Some requests may fail, for example if the workout has no
 * heart rates or is no longer published.
 */
export async function loadSummaryExtras(ownerId: string, id: string, workoutId: string) {
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  const activity = { userId: ownerId, activityId: id };
  await Promise.all([
    apiRequest(endpoints.coaches, { cache: true }),
    apiRequest(endpoints.favorites, { params: { userId }, cache: true }),
    apiRequest(endpoints.userAchievements, { params: { userId: ownerId } }),
    // The response also contains the reaction of the user in the URL.
    apiRequest(endpoints.reactionMetrics, { params: { userId, activityId: id } }),
    apiRequest(endpoints.workoutSummaryMuscleUtilization, { params: { userId, id } }),
    workoutId !== freeLiftWorkoutId &&
      apiRequest(endpoints.workoutDetails, { params: { workoutId } }),
    (baselineWorkoutIds.includes(workoutId) || isFirstWorkoutId(workoutId)) &&
      apiRequest(endpoints.workoutActivityStrengthScore, { params: activity }),
    ...(userId === ownerId
      ? [
          apiRequest(endpoints.heartRates, { params: { userId, workoutActivityId: id } }),
          apiRequest(endpoints.heartRateZones, { params: { userId }, cache: true }),
        ]
      : [apiRequest(endpoints.userProfile, { params: { userId: ownerId }, cache: true })]),
  ]);
}

/**
 * Loads the summary and the strength score. If the trainer couldn't measure a score, the server
 * rejects that request.
 */
export async function loadFirstSummary(userId: string, id: string) {
  const [summary, score] = await Promise.all([
    loadWorkoutSummary(userId, id, false),
    apiRequest(endpoints.workoutActivityStrengthScore, { params: { userId, activityId: id } }),
  ]);
  if (!isClientError(score)) assertSuccess(score);
  return summary;
}

async function loadCalibrations(userId: string, id: string, workoutId: string) {
  const params = { userId, workoutHistoryId: id };
  const response = await apiRequest(endpoints.workoutCalibrationResult, { params });
  const isEmpty = isSuccess(response) && Array.isArray(response.body) && response.body.length === 0;
  if (!isEmpty && !isClientError(response)) return response;
  const type = progressiveBaselineIds.includes(workoutId) ? 'Progressive' : 'Isokinetic';
  return apiRequest(endpoints.calibrationResults, { params, query: { type } });
}

export const loadBaselineSummary = (userId: string, id: string, workoutId: string) =>
  Promise.all([loadFirstSummary(userId, id), loadCalibrations(userId, id, workoutId)]);

/** Returns a function that loads the members who took part in a live class. */
export const classMemberPages = (liveSessionId: string) =>
  offsetPages((headers) =>
    apiRequest(endpoints.liveWorkoutSocialZoneSummary, { params: { liveSessionId }, headers }),
  );

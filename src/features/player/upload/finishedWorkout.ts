import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { ApiStatusError, assertSuccess } from '#api/request/response.ts';
import { withProgress } from '#design/layer/showAppModal.tsx';
import { loadOwnAchievements } from '#features/achievements/achievementRequests.ts';
import type { HeartRateValue } from '#models/activity/heartRate.ts';
import { WorkoutActivityHeartRateData } from '#models/activity/workoutActivity.ts';
import type { AppState } from '#models/AppState.ts';
import type { WatchWorkoutInfo } from '#models/devices/watch.ts';
import { highlightKindOf } from '#models/progress/highlightKind.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { selectMemberAchievements } from '#store/selectors.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { showServerUnreachableDialog } from '../session/endingDialogs.ts';
import { uploadWorkoutActivityOnce } from './workoutUpload.ts';

/**
 * Creates the heart-rate record of a workout. Uses the summary of the watch if there is one.
 * Otherwise, calculates it from the monitor's values, without those during a lost signal.
 */
export function heartRateDataOf(
  workoutActivityId: string,
  heartRates: readonly HeartRateValue[],
  watched?: WatchWorkoutInfo,
): WorkoutActivityHeartRateData | undefined {
  if (watched) {
    const { caloriesBurned: _, ...figures } = watched;
    const record = { workoutActivityId, heartRates, heartRateSource: 'AppleWatch', ...figures };
    return WorkoutActivityHeartRateData.make(record);
  }
  const measured = heartRates.filter((one) => !one.isStalled && one.heartRate > 0);
  const rates = measured.map(({ heartRate }) => heartRate);
  if (rates.length === 0) return undefined;
  return WorkoutActivityHeartRateData.make({
    workoutActivityId,
    heartRates,
    maxHeartRate: Math.max(...rates),
    minHeartRate: Math.min(...rates),
    avgHeartRate: Math.trunc(rates.reduce((sum, rate) => sum + rate, 0) / rates.length),
    heartRateSource: 'hrm',
  });
}

/** Logs the achievements that the member has earned with this workout. */
function announceAchievements(state: AppState, workoutActivityId: string): void {
  const total = state.achievementStats?.totalAchievements;
  const earned = selectMemberAchievements(state) ?? [];
  for (const { achievementId, name, achievement, workoutActivityId: id } of earned) {
    if (id !== workoutActivityId) continue;
    logAnalyticsEvent('achievementAchieved', {
      achievementId,
      achievementName: name,
      achievementType: (achievement && highlightKindOf(achievement)) ?? 'badge',
      achievementValue: achievement?.value?.toString(),
      totalAchievements: total?.toString(),
    });
  }
}

async function sync(id: string, userId: string): Promise<void> {
  const params = { userId };
  try {
    await uploadWorkoutActivityOnce(id);
    assertSuccess(await apiRequest(endpoints.workoutSummaries, { params }));
  } catch (error) {
    const activity = selectFromStore((state) => state.workoutActivities?.get(id));
    // Ignore the error if the workout is complete on the server. The rest is uploaded later.
    if (!(error instanceof ApiStatusError && activity?.complete?.isUploaded)) throw error;
  }
  // Some of these requests may be in flight since the workout ended.
  await Promise.all([
    apiRequest(endpoints.availableChallenges, { params }),
    loadOwnAchievements(userId),
    apiRequest(endpoints.achievementStats, { params, cache: 'renew' }),
    apiRequest(endpoints.muscleReadiness, { params, cache: true }),
  ]);
  selectFromStore((state) => announceAchievements(state, id));
}

/**
 * Uploads the finished workout, and loads the data that it has changed, while a spinner shows.
 * Returns false if the upload failed and the member doesn't retry. The workout is then uploaded
 * later.
 */
export async function syncFinishedWorkout(
  id: string,
  heartRates: readonly HeartRateValue[],
  watched?: WatchWorkoutInfo,
): Promise<boolean> {
  const userId = selectFromStore(selectSignedInMemberId);
  if (userId === undefined) return false;
  const heartRateData = heartRateDataOf(id, heartRates, watched);
  if (heartRateData) storeActions().addHeartRateData(heartRateData);
  for (;;) {
    try {
      await withProgress(() => sync(id, userId));
      return true;
    } catch (error) {
      if (!(error instanceof ApiStatusError)) throw error;
      if (!(await showServerUnreachableDialog())) return false;
    }
  }
}

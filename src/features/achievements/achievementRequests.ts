import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectMemberAchievements } from '#store/selectors.ts';

/**
 * Loads all achievements, and the statistics that show the progress towards the next milestones.
 */
export function loadAllAchievements(userId: string) {
  const params = { userId };
  for (const endpoint of [
    endpoints.statistics,
    endpoints.streaks,
    endpoints.weeklyTargetStatistics,
  ])
    void apiRequest(endpoint, { params, cache: true });
  return apiRequest(endpoints.achievementCategories, { params });
}

/**
 * Loads the member's achievements. Skips the cache, because the member may have just earned one.
 */
export const loadOwnAchievements = (userId: string) =>
  apiRequest(endpoints.userAchievements, { params: { userId }, cache: 'renew' });

/** Number of dates that the page of an achievement shows. */
export const MAX_DATES = 3;

/** Loads the workouts that earned an achievement, for the dates that its page shows. */
export function loadEarningWorkouts(userId: string, achievementId: string) {
  const all = selectFromStore(selectMemberAchievements) ?? [];
  const ids = all
    .filter((one) => one.achievementId === achievementId)
    .slice(0, MAX_DATES)
    .flatMap(({ workoutActivityId }) => workoutActivityId ?? []);
  return Promise.all(
    ids.map((id) => apiRequest(endpoints.workoutSummary, { params: { userId, id }, cache: true })),
  );
}

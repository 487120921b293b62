import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectMemberAchievements } from '#store/selectors.ts';

/** All there is to earn, and the figures that the next milestones are measured by. */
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

/** Who has just heard of one wants to see it. */
export const loadOwnAchievements = (userId: string) =>
  apiRequest(endpoints.userAchievements, { params: { userId }, cache: 'renew' });

/** Number of dates that the page of an achievement shows. */
export const MOST_DATES = 3;

/** Loads the workouts that earned an achievement, for the dates that its page shows. */
export function loadEarningWorkouts(userId: string, achievementId: string) {
  const all = selectFromStore(selectMemberAchievements) ?? [];
  const ids = all
    .filter((one) => one.achievementId === achievementId)
    .slice(0, MOST_DATES)
    .flatMap(({ workoutActivityId }) => workoutActivityId ?? []);
  return Promise.all(
    ids.map((id) => apiRequest(endpoints.workoutSummary, { params: { userId, id }, cache: true })),
  );
}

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

/** The workouts that earned an achievement know best on which days that was. */
export function loadEarningWorkouts(userId: string, achievementId: string) {
  const all = selectFromStore(selectMemberAchievements) ?? [];
  const ids = all.flatMap((one) =>
    one.achievementId === achievementId ? (one.workoutActivityId ?? []) : [],
  );
  return Promise.all(
    ids.map((id) => apiRequest(endpoints.workoutSummary, { params: { userId, id }, cache: true })),
  );
}

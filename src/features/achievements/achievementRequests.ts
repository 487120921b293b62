import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';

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

export const loadOwnAchievements = (userId: string) =>
  apiRequest(endpoints.userAchievements, { params: { userId }, cache: true });

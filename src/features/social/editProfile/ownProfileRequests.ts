/*
 * Starts the requests for the profile side by side and waits for them together, but checks only
 * the response for the permissions, whose failure makes the whole load fail.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccessOrNotFound } from '#api/request/response.ts';
import { leaderboardSelection } from '#features/leaderboard/leaderboardSelection.ts';
import { loadLeaderboardPlace } from '#features/leaderboard/miniLeaderboard.ts';

/**
 * Loads all parts of the member's profile. Only the permissions are required: other requests may
 * fail.
 */
export async function loadOwnProfile(userId: string): Promise<true> {
  const params = { userId };
  const permissions = apiRequest(endpoints.userPermissions, { params });
  // Not awaited, so the profile doesn't wait for the place on the leaderboard.
  void loadLeaderboardPlace(userId, leaderboardSelection.read().id);
  await Promise.all([
    apiRequest(endpoints.streaks, { params }),
    apiRequest(endpoints.dailyMetrics, { params, query: { days: 60 } }),
    apiRequest(endpoints.currentStrengthScores, { params }),
    apiRequest(endpoints.userAchievements, { params }),
    apiRequest(endpoints.statisticTotals, { params }),
  ]);
  // Checked last, though sent first, so that it runs alongside the others.
  assertSuccessOrNotFound(await permissions);
  return true;
}

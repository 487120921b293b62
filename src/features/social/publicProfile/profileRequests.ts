import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccess, assertSuccessOrNotFound } from '#api/request/response.ts';
import { leaderboardSelection } from '#features/leaderboard/leaderboardSelection.ts';
import {
  loadLeaderboardPlace,
  loadMiniLeaderboard,
} from '#features/leaderboard/miniLeaderboard.ts';
import { waitAtMost } from '#host/timeouts.ts';
import type { SocialPermission } from '#models/social/member.ts';
import { selectFromStore } from '#store/appStore.ts';
import { loadBlocked } from '../members/memberRequests.ts';

/** Loads a person's profile, its permissions, and the member's relation to them. */
export async function loadProfile(memberId: string, userId: string): Promise<true> {
  const params = { userId };
  if (!selectFromStore((state) => state.blockedUsers)) await loadBlocked(memberId);
  assertSuccess(await apiRequest(endpoints.publicPermissions, { params }));
  const profile = await apiRequest(endpoints.userProfile, { params });
  // The server returns 403 if the profile is private.
  if (profile.statusCode !== 403 || profile.isLocal) assertSuccess(profile);
  if (userId !== memberId) {
    const relation = { userId: memberId, followingId: userId };
    assertSuccessOrNotFound(await apiRequest(endpoints.following, { params: relation }));
  }
  return true;
}

const totals = ['movements', 'programs', 'workouts', 'volume'] as const;

async function loadStanding(userId: string): Promise<void> {
  await loadLeaderboardPlace(userId, leaderboardSelection.read().id);
  await loadMiniLeaderboard(userId);
}

/** Time in milliseconds that the profile waits for all of its parts, which appear together. */
const MAX_WAIT_MS = 5_000;

/**
 * Loads the visible parts of a profile. Parts that fail to load are left out, and late ones appear
 * when they have loaded.
 */
export async function loadProfileSections(
  userId: string,
  shown: readonly SocialPermission[],
): Promise<void> {
  const params = { userId };
  const shows = (...items: readonly SocialPermission[]) => items.some((one) => shown.includes(one));
  const parts = Promise.all([
    apiRequest(endpoints.userRelationshipStats, { params }),
    shows('activity') && apiRequest(endpoints.activities, { params, query: { limit: 1 } }),
    shows('streak') && apiRequest(endpoints.streaks, { params }),
    shows('workoutCalendar') && apiRequest(endpoints.dailyMetrics, { params, query: { days: 60 } }),
    shows('strengthScore') && apiRequest(endpoints.currentStrengthScores, { params }),
    shows('achievements') && apiRequest(endpoints.userAchievements, { params }),
    shows('leaderboard') && loadStanding(userId),
    shows(...totals) && apiRequest(endpoints.statisticTotals, { params }),
  ]);
  await waitAtMost(MAX_WAIT_MS, parts);
}

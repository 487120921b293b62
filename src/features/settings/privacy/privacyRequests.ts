import { endpoints } from '#api/endpoints.ts';
import { apiDelete, apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { reportNonServerError } from '#api/request/reportFailure.ts';
import { assertSuccess, assertSuccessOrNotFound } from '#api/request/response.ts';
import { changePermissions } from '#features/profile/changePermissions.ts';
import { selectFromStore } from '#store/appStore.ts';

/**
 * Loads the member's permissions and their participation on leaderboards. A 404 means that they
 * have chosen nothing yet, or don't participate.
 */
export async function loadSocialPrivacy(userId: string): Promise<true> {
  const answers = await Promise.all([
    apiRequest(endpoints.userPermissions, { params: { userId } }),
    apiRequest(endpoints.member, { params: { userId } }),
  ]);
  answers.forEach(assertSuccessOrNotFound);
  return true;
}

/** Joins or leaves the leaderboards. A member who leaves them is also hidden on them. */
export async function saveLeaderboardParticipation(
  userId: string,
  participates: boolean,
): Promise<void> {
  const change = participates ? apiPost : apiDelete;
  assertSuccess(await change(endpoints.member, { params: { userId } }));
  const isSeen = selectFromStore((state) => state.userPermissions?.leaderboard) === 'public';
  if (!participates && isSeen)
    changePermissions(userId, { leaderboard: 'private' }).catch(reportNonServerError);
}

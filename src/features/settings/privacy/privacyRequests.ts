import { endpoints } from '#api/endpoints.ts';
import { isNotFound, isSuccess, succeeded } from '#api/request/answer.ts';
import { apiDelete, apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { changePermissions } from '#features/profile/changePermissions.ts';
import { selectFromStore } from '#store/appStore.ts';

/** Who is unknown there has chosen nothing yet, or takes no part. */
export async function loadSocialPrivacy(userId: string): Promise<true> {
  const answers = await Promise.all([
    apiRequest(endpoints.userPermissions, { params: { userId } }),
    apiRequest(endpoints.member, { params: { userId } }),
  ]);
  for (const answer of answers) if (!isNotFound(answer)) succeeded(answer);
  return true;
}

/** Who leaves the leaderboards is no longer seen there either. */
export async function saveLeaderboardParticipation(
  userId: string,
  participates: boolean,
): Promise<boolean> {
  const params = { userId };
  if (participates) return isSuccess(await apiPost(endpoints.member, { params }));
  const hasLeft = isSuccess(await apiDelete(endpoints.member, { params }));
  const isSeen = selectFromStore((state) => state.userPermissions?.leaderboard) === 'public';
  if (hasLeft && isSeen) void changePermissions({ leaderboard: 'private' });
  return hasLeft;
}

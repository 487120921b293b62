import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccessOrNotFound } from '#api/request/response.ts';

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

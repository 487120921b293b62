import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { cursorPages } from '#api/request/pagination.ts';
import type { LoadPage } from '#models/api/LoadPage.ts';
import { textAt } from '#models/kernel/json.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';

export const followingPages = (userId: string) =>
  cursorPages((headers) => apiRequest(endpoints.followings, { params: { userId }, headers }));

export const followerPages = (userId: string) =>
  cursorPages((headers) => apiRequest(endpoints.followsUser, { params: { userId }, headers }));

/**
 * Loads all people whom the member has blocked. The known ones stay blocked until the last page has
 * loaded. Then those whom no page contained are removed: they were unblocked on another device.
 */
export async function loadBlocked(userId: string): Promise<void> {
  const unblocked = new Set(
    selectFromStore((state) => state.blockedUsers)?.map((user) => user.userId),
  );
  let load: LoadPage | undefined = cursorPages(async (headers) => {
    const response = await apiRequest(endpoints.blockUser, { params: { userId }, headers });
    for (const user of [response.body].flat()) unblocked.delete(textAt(user, 'userId') ?? '');
    return response;
  });
  while (load) load = await load();
  if (unblocked.size > 0) storeActions().removeBlockedUsers([...unblocked]);
}

import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { cursorPages } from '#api/request/paging.ts';
import type { LoadPage } from '#models/api/LoadPage.ts';

export const followingPages = (userId: string) =>
  cursorPages((headers) => apiRequest(endpoints.followings, { params: { userId }, headers }));

export const followerPages = (userId: string) =>
  cursorPages((headers) => apiRequest(endpoints.followsUser, { params: { userId }, headers }));

const blockedPages = (userId: string) =>
  cursorPages((headers) => apiRequest(endpoints.blockUser, { params: { userId }, headers }));

/** Whom the member has blocked, to the last: wherever others are shown they are kept apart. */
export async function loadBlocked(userId: string): Promise<void> {
  for (let load: LoadPage | undefined = blockedPages(userId); load;) load = await load();
}

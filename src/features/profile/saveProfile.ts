import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiPatch, apiRequest, sendGet } from '#api/request/apiRequest.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { JsonObject } from '#models/kernel/json.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

/** 'unread' when the change is saved, but not all that it changes could be read again. */
type ProfileSave = 'saved' | 'unread' | 'refused';

/** Changes the member's own record, then reads it anew with whatever else the change bears on. */
export async function saveProfile(
  patch: JsonObject,
  stale: readonly Endpoint<`/users/{userId}/${string}`>[] = [],
): Promise<ProfileSave> {
  const params = { userId: selectFromStore(selectSignedInMemberId) ?? '' };
  if (!isSuccess(await apiPatch(endpoints.user, { params, body: patch }))) return 'refused';
  const answers = await Promise.all([
    apiRequest(endpoints.userInfo),
    ...stale.map((endpoint) => sendGet({ endpoint, params })),
  ]);
  return answers.every(isSuccess) ? 'saved' : 'unread';
}

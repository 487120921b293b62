import { endpoints } from '#api/endpoints.ts';
import { succeeded } from '#api/request/answer.ts';
import { apiPatch, apiRequest, sendGet } from '#api/request/apiRequest.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { JsonObject } from '#models/kernel/json.ts';

/** What the member has told of themselves, also on other phones. */
export const loadMember = () => apiRequest(endpoints.userInfo);

/**
 * Changes the member's own record, then reads anew what the change bears on. It is saved even if some of
 * that can't be read now.
 */
export async function saveProfile(
  userId: string,
  patch: JsonObject,
  stale: readonly Endpoint<`/users/{userId}/${string}`>[] = [],
): Promise<void> {
  const params = { userId };
  succeeded(await apiPatch(endpoints.user, { params, body: patch }));
  await Promise.all([loadMember(), ...stale.map((endpoint) => sendGet({ endpoint, params }))]);
}

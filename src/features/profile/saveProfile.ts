import { endpoints } from '#api/endpoints.ts';
import { apiPatch, apiRequest, sendGet } from '#api/request/apiRequest.ts';
import { assertSuccess } from '#api/request/response.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { JsonObject } from '#models/kernel/json.ts';

/** Reloads the member's profile. */
export const loadMember = () => apiRequest(endpoints.userInfo);

/**
 * Saves a change of the member's profile, and then reloads the data that depends on it (`stale`).
 * Succeeds even if the reload fails.
 */
export async function saveProfile(
  userId: string,
  patch: JsonObject,
  stale: readonly Endpoint<`/users/{userId}/${string}`>[] = [],
): Promise<void> {
  const params = { userId };
  assertSuccess(await apiPatch(endpoints.user, { params, body: patch }));
  await Promise.all([loadMember(), ...stale.map((endpoint) => sendGet({ endpoint, params }))]);
}

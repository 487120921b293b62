import { endpoints } from '#api/endpoints.ts';
import { apiPatch, apiRequest, sendGet } from '#api/request/apiRequest.ts';
import { assertSaved } from '#api/request/assertSaved.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { JsonObject } from '#models/kernel/json.ts';
import { selectSignedInMember } from '#store/member.ts';

/** Reloads the member's profile. */
export const loadMember = () => apiRequest(endpoints.userInfo);

/** True if the profile contains all values of the patch. It never contains a password. */
function contains(member: UserInfo | undefined, patch: JsonObject): boolean {
  const saved = member ? UserInfo.write(member) : {};
  return Object.entries(patch).every(([name, value]) => saved[name] === value);
}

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
  await assertSaved(await apiPatch(endpoints.user, { params, body: patch }), {
    load: loadMember,
    isSaved: (state) => contains(selectSignedInMember(state), patch),
  });
  await Promise.all([loadMember(), ...stale.map((endpoint) => sendGet({ endpoint, params }))]);
}

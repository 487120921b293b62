/*
 * Patches one credential, reloads the member and reports the change unless the address still has
 * to be verified. The reload must come before the store is read, because that member is both
 * checked and returned.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiPatch, apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccess } from '#api/request/response.ts';
import { reportAccountUpdate } from '#features/profile/reportAccountUpdate.ts';
import type { UserInfo } from '#models/account/userInfo.ts';
import type { ProtectedFieldType } from '#models/navigation/choices.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

/**
 * Saves a new email address or password. Returns the updated member, who may have to verify the
 * address.
 */
export async function saveCredentialChange(
  userId: string,
  type: ProtectedFieldType,
  value: string,
): Promise<UserInfo> {
  // The computed key sends just the one field, such as `{ password: value }`.
  assertSuccess(await apiPatch(endpoints.user, { params: { userId }, body: { [type]: value } }));
  await apiRequest(endpoints.userInfo);
  const member = selectFromStore(selectSignedInMember)!;
  // Only an explicit `false` ends here; a missing flag counts as verified.
  if (member.emailVerified === false) return member;
  if (type === 'password') logAnalyticsEvent('passwordChanged');
  else reportAccountUpdate(member, 'email');
  return member;
}

import { endpoints } from '#api/endpoints.ts';
import { succeeded } from '#api/request/answer.ts';
import { apiPatch, apiRequest } from '#api/request/apiRequest.ts';
import { reportAccountUpdate } from '#features/profile/reportAccountUpdate.ts';
import type { ProtectedFieldType } from '#models/navigation/choices.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

/** Gives the member a new e-mail address, which they may have to verify, or a new password. */
export async function saveCredentialChange(
  type: ProtectedFieldType,
  value: string,
): Promise<'saved' | 'unverified'> {
  const userId = selectFromStore(selectSignedInMember)?.id ?? '';
  succeeded(await apiPatch(endpoints.user, { params: { userId }, body: { [type]: value } }));
  await apiRequest(endpoints.userInfo);
  const member = selectFromStore(selectSignedInMember);
  if (member?.emailVerified === false) return 'unverified';
  if (type === 'password') logAnalyticsEvent('passwordChanged');
  else if (member) reportAccountUpdate(member, 'email');
  return 'saved';
}

/*
 * Changes the signed-in member's e-mail address or password and tells the caller how it went. The
 * new value is sent first, then the member is fetched again, and the refreshed member decides
 * between "saved" and "unverified". An analytics event is logged only for a change that ends as
 * "saved".
 */
import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiPatch, apiRequest } from '#api/request/apiRequest.ts';
import type { UserInfo } from '#models/account/userInfo.ts';
import { Gender } from '#models/account/userInfo.ts';
import { Level } from '#models/catalogue/traits.ts';
import type { ProtectedFieldType } from '#models/navigation/choices.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

/**
 * Must be given the refreshed member, since the event contains the new address. Answers that the
 * member hasn't given are sent as undefined.
 */
function reportNewEmail(member: UserInfo): void {
  const goal = selectFromStore(({ goals }) => goals?.get(member.goalId ?? ''));
  logAnalyticsEvent('accountUpdated', {
    fieldUpdated: 'email',
    firstName: member.firstName,
    lastName: member.lastName,
    userName: member.username,
    email: member.email,
    gender: member.gender && Gender.write(member.gender),
    userLevel: member.level && Level.write(member.level),
    userGoal: goal?.name.toLowerCase(),
    daysPerWeek: member.workoutsPerWeek?.toString(),
    height: member.heightInches?.toString(),
    weight: member.weightPounds?.toString(),
    birthday: member.dateOfBirth,
  });
}

/** Gives the member a new e-mail address, which they may have to verify, or a new password. */
export async function saveCredentialChange(
  type: ProtectedFieldType,
  value: string,
): Promise<'saved' | 'unverified' | 'refused'> {
  const userId = selectFromStore(selectSignedInMember)?.id ?? '';
  // The type itself is the name of the field, so the body holds just the one value that changes.
  const answer = await apiPatch(endpoints.user, { params: { userId }, body: { [type]: value } });
  if (!isSuccess(answer)) return 'refused';

  // The member in the store still dates from before the change, so it is read again only after
  // this request.
  await apiRequest(endpoints.userInfo);
  const member = selectFromStore(selectSignedInMember);
  // Only an explicit false counts as unverified. A missing member or flag falls through to
  // "saved".
  if (member?.emailVerified === false) return 'unverified';
  if (type === 'password') logAnalyticsEvent('passwordChanged');
  else if (member) reportNewEmail(member);
  return 'saved';
}

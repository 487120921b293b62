import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { Refusal } from '#design/screen/refusal.ts';
import { checkAvailability } from '#features/account/signUp/availability.ts';
import { reportAccountUpdate } from '#features/profile/reportAccountUpdate.ts';
import { saveProfile } from '#features/profile/saveProfile.ts';
import { problemOfUsername } from '#features/profile/username.ts';
import { containsBlockedWord, looksLikeContactInfo } from '#features/profile/userTextFilter.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { UserInfo } from '#models/account/userInfo.ts';
import { DAYS_AND_TIME_LEADERBOARD } from '#models/social/leaderboard.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';

export interface AccountDetails {
  readonly firstName: string;
  readonly lastName: string;
  readonly username: string;
  readonly location: string;
}

type Field = keyof AccountDetails;

const fieldNames: Readonly<Record<Field, string>> = {
  firstName: settingsTexts.firstName,
  lastName: settingsTexts.lastName,
  username: commonTexts.username,
  location: commonTexts.location,
};
const fields = Object.keys(fieldNames) as Field[];

export const accountDetailsOf = (member: UserInfo | undefined): AccountDetails => ({
  firstName: member?.firstName ?? '',
  lastName: member?.lastName ?? '',
  username: member?.username ?? '',
  location: member?.location ?? '',
});

export const trimmed = (details: AccountDetails): AccountDetails => ({
  firstName: details.firstName.trim(),
  lastName: details.lastName.trim(),
  username: details.username.trim(),
  location: details.location.trim(),
});

export const changedFields = (details: AccountDetails, known: AccountDetails): readonly Field[] =>
  fields.filter((field) => details[field] !== known[field]);

/** "First name, last name" */
export function namesOf(changed: readonly Field[]): string {
  const names = changed.map((field) => fieldNames[field]).join(', ');
  return names.charAt(0) + names.slice(1).toLowerCase();
}

/** Why the details can't be saved, as far as the phone can tell. */
export function problemOf(details: AccountDetails, known: AccountDetails): string | undefined {
  const { firstName, lastName, username, location } = details;
  const isRenamed = username !== known.username;
  if (firstName === '' || lastName === '' || (isRenamed && username === ''))
    return settingsTexts.emptyFieldsError;
  if (looksLikeContactInfo(username)) return accountTexts.usernameCannotContainURLError;
  if (looksLikeContactInfo(location)) return accountTexts.locationCannotContainURLError;
  if (isRenamed) return problemOfUsername(username);
  return undefined;
}

/** Saves them. 'taken' if the username is another member's. */
export async function saveAccountDetails(
  edited: AccountDetails,
  changed: readonly Field[],
): Promise<'saved' | 'taken'> {
  // Another phone may have changed the rest, or an earlier save has arrived although its answer did not.
  await apiRequest(endpoints.userInfo);
  const member = selectFromStore(selectSignedInMember)!;
  const present = accountDetailsOf(member);
  const edits = Object.fromEntries(changed.map((field) => [field, edited[field]]));
  const details = { ...present, ...edits };
  if (details.username !== present.username) {
    const availability = await checkAvailability('username', details.username);
    if (availability === 'taken') return 'taken';
    if (availability === 'unknown')
      throw new Refusal(accountTexts.failedToCheckUsernameAvailability);
  }
  if (changed.includes('location') && containsBlockedWord(details.location))
    throw new Refusal(accountTexts.profaneLocationError);
  await saveProfile(details);
  // The leaderboard shows the new name.
  const params = { id: DAYS_AND_TIME_LEADERBOARD, userId: member.id };
  void apiRequest(endpoints.leaderboardMember, { params });
  const told = changed.map((field) => (field === 'username' ? 'userName' : field)).join(', ');
  reportAccountUpdate({ ...member, ...details }, told, { location: details.location });
  return 'saved';
}

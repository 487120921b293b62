/*
 * Turns the text typed into the account form into edits, checks them and saves them. `editsIn`
 * keeps only the fields that differ from the saved details, `problemOf` judges those edits on the
 * phone, and `saveAccountDetails` adds the username lookup and the word filter before it writes.
 * The keys of an edits object carry meaning throughout: a missing key is an unchanged field,
 * whereas an empty string is a field that was cleared.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { UserFacingError, withErrorMessage } from '#design/hooks/userFacingError.ts';
import { leaderboardSelection } from '#features/leaderboard/leaderboardSelection.ts';
import { checkAvailability } from '#features/profile/availability.ts';
import { reportAccountUpdate } from '#features/profile/reportAccountUpdate.ts';
import { saveProfile } from '#features/profile/saveProfile.ts';
import { problemOfUsername, usernameTaken } from '#features/profile/username.ts';
import { containsBlockedWord, looksLikeContactInfo } from '#features/profile/userTextFilter.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { UserInfo } from '#models/account/userInfo.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';

export interface AccountDetails {
  readonly firstName: string;
  readonly lastName: string;
  readonly username: string;
  readonly location: string;
}

type Field = keyof AccountDetails;

/**
 * The order of these keys is also the order in which `editsIn` emits the edits, and so the order
 * of the labels in messages.
 */
const fieldNames: Readonly<Record<Field, string>> = {
  firstName: settingsTexts.firstName,
  lastName: settingsTexts.lastName,
  username: commonTexts.username,
  location: commonTexts.location,
};
const fields = Object.keys(fieldNames) as Field[];

/**
 * Missing values become empty strings, so that a field that was never filled compares equal to an
 * empty input.
 */
export const accountDetailsOf = (member: UserInfo | undefined): AccountDetails => ({
  firstName: member?.firstName ?? '',
  lastName: member?.lastName ?? '',
  username: member?.username ?? '',
  location: member?.location ?? '',
});

/** Returns the typed values that differ from the saved ones, without surrounding spaces. */
export const editsIn = (
  typed: Partial<AccountDetails>,
  known: AccountDetails,
): Partial<AccountDetails> =>
  Object.fromEntries(
    fields.flatMap((field) => {
      // A field that wasn't typed falls back to the known value and yields no edit. With `Ann`
      // saved, typing ` Ann ` yields no edit either, but typing only spaces yields an empty
      // string, which `??` keeps as an edit.
      const text = typed[field]?.trim() ?? known[field];
      return text === known[field] ? [] : [[field, text]];
    }),
  );

const changedFields = (edits: Partial<AccountDetails>) => Object.keys(edits) as Field[];

/** Returns the labels of the changed fields, such as "First name, last name". */
export function changedFieldLabels(edits: Partial<AccountDetails>): string {
  const names = changedFields(edits).map((field) => fieldNames[field]);
  const text = names.join(', ');
  return text.charAt(0) + text.slice(1).toLowerCase();
}

/**
 * Returns the error message if the details are invalid. Some problems are only found by the server.
 */
export function problemOf(
  edits: Partial<AccountDetails>,
  known: AccountDetails,
): string | undefined {
  const { firstName, lastName, username, location } = { ...known, ...edits };
  // Both names must be filled even if they weren't edited. An empty username is refused only as an
  // edit, so a member without a saved one can still change the other fields.
  if (firstName === '' || lastName === '' || edits.username === '')
    return settingsTexts.emptyFieldsError;
  if (looksLikeContactInfo(username)) return accountTexts.usernameCannotContainURLError;
  if (looksLikeContactInfo(location)) return accountTexts.locationCannotContainURLError;
  // An unedited username is `undefined` here, so the saved one isn't checked against the rules
  // again.
  return edits.username && problemOfUsername(edits.username);
}

export async function saveAccountDetails(
  userId: string,
  edits: Partial<AccountDetails>,
): Promise<void> {
  // A function rather than a value, so that each use below reads the member as the store holds it
  // at that moment, after the requests in between.
  const current = () => accountDetailsOf(selectFromStore(selectSignedInMember));
  // An earlier save may have succeeded although its response was lost.
  await apiRequest(endpoints.userInfo);
  // Skips the lookup if the reloaded member already has the new username, which could otherwise be
  // reported as taken by the member's own account.
  if (edits.username !== undefined && edits.username !== current().username) {
    const availability = await checkAvailability('username', edits.username);
    if (availability === 'taken') throw usernameTaken();
    if (availability === 'unknown')
      throw new UserFacingError(accountTexts.failedToCheckUsernameAvailability);
  }
  // An empty location skips the filter, so clearing it is allowed.
  if (edits.location && containsBlockedWord(edits.location))
    throw new UserFacingError(accountTexts.profaneLocationError);
  // Other details may have changed in the meantime, in this app or on another phone.
  const details = { ...current(), ...edits };
  const failure = settingsTexts.updateFieldError(changedFieldLabels(edits).toLowerCase());
  await saveProfile(userId, details).catch(withErrorMessage(failure));
  // Reload the leaderboard entry, which contains the name.
  void apiRequest(endpoints.leaderboardMember, {
    params: { id: leaderboardSelection.read().id, userId },
  });
  // The report spells this one field differently: edits of the username and the location become
  // `userName, location`.
  const fieldsUpdated = changedFields(edits).map((field) =>
    field === 'username' ? 'userName' : field,
  );
  // The saved details are laid over the stored member, so the report has the new values whether or
  // not the store does.
  const member = selectFromStore(selectSignedInMember)!;
  reportAccountUpdate({ ...member, ...details }, fieldsUpdated.join(', '), {
    location: details.location,
  });
}

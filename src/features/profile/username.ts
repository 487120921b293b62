import { Refusal } from '#design/screen/refusal.ts';
import { accountTexts } from '#l10n/account.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { containsBlockedWord, looksLikeContactInfo } from './userTextFilter.ts';

/** What may be typed into the field for a username. */
export const usernameField = {
  maxLength: 20,
  autoCapitalize: 'none',
  filter: (text: string) => text.replace(/[^a-zA-Z0-9_.-]/g, ''),
} as const;

/**
 * Why nobody may be called this; nothing if they may. Whether the name is free only the server knows.
 * Of an offensive web address the sign-up says that it is an address, as its field does already.
 */
export function problemOfUsername(username: string, { isSignUp = false } = {}): string | undefined {
  if (username.length < 3) return accountTexts.usernameTooShortError;
  const isAddress = looksLikeContactInfo(username);
  if (containsBlockedWord(username) && !(isAddress && isSignUp))
    return accountTexts.profaneUsernameError;
  return isAddress ? accountTexts.usernameCannotContainURLError : undefined;
}

/** Another member has it. */
export const usernameTaken = () =>
  new Refusal(accountTexts.usernameAlreadyTaken, { field: 'username' });

/** Whether the member has one yet. */
export const hasUsername = () => Boolean(selectFromStore(selectSignedInMember)?.username);

import { UserFacingError } from '#design/hooks/userFacingError.ts';
import { accountTexts } from '#l10n/account.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { containsBlockedWord, looksLikeContactInfo } from './userTextFilter.ts';

/** Props of the field for a username. */
export const usernameField = {
  maxLength: 20,
  autoCapitalize: 'none',
  filter: (text: string) => text.replace(/[^a-zA-Z0-9_.-]/g, ''),
} as const;

/**
 * Returns the reason why a username isn't allowed. Undefined if it is valid, but it may still be
 * taken. If an offensive name looks like a URL, the sign-up reports the URL, which is the error
 * that its field shows.
 */
export function problemOfUsername(username: string, { isSignUp = false } = {}): string | undefined {
  if (username.length < 3) return accountTexts.usernameTooShortError;
  const isAddress = looksLikeContactInfo(username);
  if (containsBlockedWord(username) && !(isAddress && isSignUp))
    return accountTexts.profaneUsernameError;
  return isAddress ? accountTexts.usernameCannotContainURLError : undefined;
}

/** Creates the error for a username that another member already has. */
export const usernameTaken = () =>
  new UserFacingError(accountTexts.usernameAlreadyTaken, { field: 'username' });

/** True if the member has a username. */
export const hasUsername = () => Boolean(selectFromStore(selectSignedInMember)?.username);

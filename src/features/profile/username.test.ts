/*
 * Checks which error `problemOfUsername` returns for a username, both at sign-up and later.
 */
import { expect, test } from 'vitest';
import { accountTexts } from '#l10n/account.ts';
import { problemOfUsername } from './username.ts';

const { usernameTooShortError, usernameCannotContainURLError, profaneUsernameError } = accountTexts;

// The last name is both offensive and an address, so it is the one case where the two results
// differ. `alex.lifts` has a dot but none of the listed domain endings, so it passes.
test.each([
  { username: 'al', later: usernameTooShortError, atSignUp: usernameTooShortError },
  { username: 'alex.lifts', later: undefined, atSignUp: undefined },
  { username: 'fuckoff', later: profaneUsernameError, atSignUp: profaneUsernameError },
  { username: 'fuck.com', later: profaneUsernameError, atSignUp: usernameCannotContainURLError },
])('problemOfUsername returns the right error for $username', ({ username, later, atSignUp }) => {
  expect(problemOfUsername(username)).toBe(later);
  expect(problemOfUsername(username, { isSignUp: true })).toBe(atSignUp);
});

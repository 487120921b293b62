/*
 * Turns the sign-up form into a signed-in account with a profile and accepted policies. The
 * requests run in sequence, and progress is recorded in the form's `account` and
 * `requestedUsername` and in the store's signed-in member, so a repeated call can tell what is
 * already done. The form is thus both input and shared state: its fields are read anew in each
 * stage, and cleared once they are no longer needed.
 */
import { endpoints } from '#api/endpoints.ts';
import { identityClientId } from '#api/hosts.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { isClientError, isSuccess } from '#api/request/response.ts';
import { withErrorMessage } from '#design/hooks/userFacingError.ts';
import { saveProfile } from '#features/profile/saveProfile.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import type { SignUpAnswers } from '#models/account/signUp.ts';
import { textAt } from '#models/kernel/json.ts';
import { selectFromStore, storeActions, whenStateRestored } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { CredentialsError, LoginError } from '../LoginError.ts';
import { signInWithPassword } from '../signIn.ts';
import { signTerms } from '../terms/signTerms.ts';
import { keepSignUpForm, signUpForm } from './signUpForm.ts';

const requestAccount = (
  password: string,
  { email, firstName, lastName, emailMarketingConsent = true }: SignUpAnswers,
) =>
  apiPost(endpoints.signUp, {
    body: {
      client_id: identityClientId(),
      email,
      password,
      connection: 'Username-Password-Authentication',
      user_metadata: {
        firstName,
        lastName,
        emailMarketingConsent: String(emailMarketingConsent),
      },
    },
  });

/**
 * Creates the account, unless it exists. An earlier request without a response may have created it.
 */
async function makeAccount(): Promise<void> {
  // The form is read after this wait, so it includes what changed in the meantime.
  await whenStateRestored();
  const form = signUpForm.read();
  const { email, firstName, lastName } = form;
  // An earlier attempt counts only for the same address. After a change of the email, a new
  // account is requested.
  const before = form.account?.email === email ? form.account : undefined;
  if (before?.isMade) return;
  // A retry keeps the password of the first attempt, because an account that was created without a
  // response has that one. A password changed since is handled after the sign-in.
  const account = { email, password: before?.password ?? form.password, isMade: false };
  // Recorded before the request goes out. If the response gets lost, the next call finds this
  // record as `before`.
  signUpForm.actions.changed({ account });
  keepSignUpForm();
  const response = await requestAccount(account.password, form);
  if (isClientError(response) && before) return; // the account may already exist: the sign-in will show it
  if (isSuccess(response)) {
    const id = textAt(response.body, '_id');
    return signUpForm.actions.changed({ account: { ...account, isMade: true, id } });
  }
  // The first request was refused, so no account was made. Dropping the record lets the next call
  // start afresh with the current password. After other failures the record stays, because the
  // account may exist.
  if (isClientError(response)) {
    signUpForm.actions.changed({ account: undefined });
    storeActions().forgetUnfinishedSignUp();
  }
  logAnalyticsEvent('signUpFailed', { firstName, lastName, email });
  throw new LoginError(accountTexts.failedToCreateAccount);
}

/**
 * Runs after the sign-in, inside the branch that a signed-in member skips, so a later retry
 * doesn't report the account again. `id` is undefined if the response to the sign-up was lost.
 */
function reportNewAccount(userId: string | undefined): void {
  const form = signUpForm.read();
  const { email, firstName, lastName, username: userName, emailMarketingConsent = true } = form;
  const createdAt = new Date().toISOString();
  logAnalyticsEvent('accountCreated', {
    id: form.account?.id,
    userId,
    firstName,
    lastName,
    userName,
    email,
    userLevel: 'none',
    isGuestAccount: 'false',
    isDemoAccount: 'false',
    createdAt,
  });
  if (emailMarketingConsent)
    logAnalyticsEvent('emailSubscribed', {
      userId,
      email,
      clientTimestamp: createdAt,
      platform: 'mobile',
    });
}

async function signInToNewAccount(signal: AbortSignal): Promise<void> {
  const { email, password, username, account } = signUpForm.read();
  try {
    await signInWithPassword(email, account!.password, signal);
  } catch (failure) {
    if (failure instanceof LoginError) {
      logAnalyticsEvent('signInFailed', { email, userName: username, fromWhere: 'Sign Up Name' });
      // Wrong credentials for an account that was never confirmed mean that the address belongs to
      // an account with another password. The record is dropped, so the next attempt doesn't take
      // it for its own.
      const isOthers = failure instanceof CredentialsError && !account!.isMade;
      if (isOthers) signUpForm.actions.changed({ account: undefined });
    }
    throw failure;
  }
  // Must come before the form is changed below, because the report reads the id from `account`.
  reportNewAccount(selectFromStore(selectSignedInMemberId));
  // An unchanged password needs no update and is cleared. If the account has "Secret 1 " and the
  // form now says "Better 12", the latter stays for `saveNewMember` to send.
  const newPassword = password === account!.password ? '' : password;
  signUpForm.actions.changed({ account: undefined, password: newPassword });
}

async function saveNewMember(userId: string): Promise<void> {
  const { firstName, lastName, username, birthday, password } = signUpForm.read();
  // Noted before the request: if saving fails halfway, the server may already hold the name for
  // this member, and `checkUsername` must not report it as taken on the retry.
  signUpForm.actions.changed({ requestedUsername: username });
  keepSignUpForm();
  // A missing birthday and an empty password are left out of the request instead of being sent as
  // empty values.
  await saveProfile(userId, {
    firstName,
    lastName,
    username,
    ...(birthday !== undefined && { dateOfBirth: birthday }),
    ...(password !== '' && { password }),
  }).catch(withErrorMessage([commonTexts.error, accountTexts.failedToCreateAccountWithUserInfo]));
  // Reached only if the profile was saved. After a failure the changed password stays in the form
  // for the next attempt.
  signUpForm.actions.changed({ password: '' });
}

async function acceptPolicies(userId: string): Promise<void> {
  const form = signUpForm.read();
  const terms = { codes: ['terms-of-service', 'privacy-policy'] };
  if (!isSuccess(await signTerms(userId, form, terms, form.agreedToTOSTimestamp)))
    throw new LoginError(accountTexts.failedToAcceptTermsOfService);
}

/**
 * Creates the account from the sign-up form, and signs the new member in. If it throws a
 * `LoginError`, the next call continues with the remaining requests.
 */
export async function createAccount(signal: AbortSignal): Promise<void> {
  // After a failure in the later stages the member is already signed in, so a retry goes straight
  // to the profile and the policies.
  if (selectFromStore(selectSignedInMemberId) === undefined) {
    await makeAccount();
    // `makeAccount` doesn't get the signal, so its outcome is recorded even if the member goes
    // back meanwhile. The cancellation takes effect here, before the sign-in.
    signal.throwIfAborted();
    await signInToNewAccount(signal);
  }
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  await saveNewMember(userId);
  await acceptPolicies(userId);
  // Comes last, so a failure in an earlier stage leaves the unfinished sign-up in place.
  storeActions().forgetUnfinishedSignUp();
}

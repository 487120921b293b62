/*
 * Carries out the last part of the sign-up: making the account, signing in, saving the profile and
 * accepting the policies, in that order. The steps share the sign-up form in the store, which also
 * records how far the account got, and the signed-in member's id. Both let createAccount be called
 * again after a failure without repeating an account or a sign-in that already succeeded.
 */
import { endpoints } from '#api/endpoints.ts';
import { identityClientId } from '#api/hosts.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { saveProfile } from '#features/profile/saveProfile.ts';
import { accountTexts } from '#l10n/account.ts';
import type { SignUpUserInfo } from '#models/account/signUp.ts';
import { textAt } from '#models/kernel/json.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { LoginError } from './LoginError.ts';
import { signInWithPassword } from './signIn.ts';
import { signTerms } from './signTerms.ts';
import { signUpForm } from './signUpForm.ts';

const requestAccount = ({
  email,
  password,
  firstName,
  lastName,
  emailMarketingConsent = true,
}: SignUpUserInfo) =>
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

/** Has the account made, once: what got no answer may have made it all the same. */
async function makeAccount(): Promise<void> {
  const form = signUpForm.read();
  const { email, firstName, lastName } = form;
  // Notes of an earlier attempt count only for the same address. If the member has changed it, a
  // new account is requested.
  const before = form.account?.email === email ? form.account : undefined;
  if (before?.isMade) return;
  // Written before the request, so that a trace remains if no answer arrives. For example, the
  // first attempt gets no answer and the second is refused with a 4xx status: the note is found,
  // and the sign-in decides whether the account exists.
  signUpForm.actions.changed({ account: { email, isMade: false } });
  const answer = await requestAccount(form);
  const isRefused = !answer.isLocal && answer.statusCode >= 400 && answer.statusCode < 500;
  if (isRefused && before) return; // it may be there already: signing in will tell
  if (isSuccess(answer)) {
    const account = { email, isMade: true, id: textAt(answer.body, '_id') };
    return signUpForm.actions.changed({ account });
  }
  // A refusal on the first attempt proves that this request made nothing, so the note is removed.
  // Left in place, it would make the next refusal look like an account that may exist. After other
  // failures the note stays.
  if (isRefused) signUpForm.actions.changed({ account: undefined });
  logAnalyticsEvent('signUpFailed', { firstName, lastName, email });
  throw new LoginError(accountTexts.failedToCreateAccount);
}

function reportNewAccount(userId: string | undefined): void {
  const form = signUpForm.read();
  const { email, firstName, lastName, username: userName, emailMarketingConsent = true } = form;
  // Both events below use this one time, so they agree exactly.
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

async function signInToNewAccount(visit: AbortSignal): Promise<void> {
  const { email, password, username } = signUpForm.read();
  try {
    await signInWithPassword(email, password, visit);
  } catch (failure) {
    // Only failed sign-ins are logged as such, but each failure is thrown on, which keeps the
    // later steps from running.
    if (failure instanceof LoginError)
      logAnalyticsEvent('signInFailed', { email, userName: username, fromWhere: 'Sign Up Name' });
    throw failure;
  }
  // Cleared only after success, because another attempt reads the password from the form again.
  signUpForm.actions.changed({ password: '' });
  reportNewAccount(selectFromStore(selectSignedInMemberId));
}

async function saveNewMember(): Promise<void> {
  const { firstName, lastName, username, birthday: dateOfBirth } = signUpForm.read();
  signUpForm.actions.changed({ requestedUsername: username });
  const name = { firstName, lastName, username };
  // The date of birth is left out entirely if the member gave none, instead of being passed as
  // undefined.
  const saved = await saveProfile(dateOfBirth === undefined ? name : { ...name, dateOfBirth });
  if (saved === 'refused') throw new LoginError(accountTexts.failedToCreateAccountWithUserInfo);
}

async function acceptPolicies(userId: string): Promise<void> {
  const form = signUpForm.read();
  const terms = { codes: ['terms-of-service', 'privacy-policy'] };
  if (!(await signTerms(userId, form, terms, form.agreedToTOSTimestamp)))
    throw new LoginError(accountTexts.failedToAcceptTermsOfService);
}

/**
 * Makes the account of which the form tells, and signs the new member in. After a failure, a
 * `LoginError`, it goes on with what is still to do.
 */
export async function createAccount(visit: AbortSignal): Promise<void> {
  // After a failure in a later step the member is already signed in and the password is cleared,
  // so a new attempt must skip this block and go on with the profile.
  if (selectFromStore(selectSignedInMemberId) === undefined) {
    await makeAccount();
    // The account request doesn't take the signal. If the visit ended meanwhile, the made account
    // stays noted in the form, but nobody is signed in.
    visit.throwIfAborted();
    await signInToNewAccount(visit);
  }
  await saveNewMember();
  await acceptPolicies(selectFromStore(selectSignedInMemberId) ?? '');
}

/*
 * Drives the sign-up through rendered pages and a test server whose database and requests can be
 * inspected. The helpers fill one step each, and `openNameStep` chains them up to the last step
 * before the account is created. Tests then inject a fault with `server.fail`, `reply` or `hang`,
 * submit, and check the page, the form, the store and the accounts on the server. Much of this is
 * about retries: whatever fails, one account may exist in the end.
 */
import { act } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { AppState } from '#models/AppState.ts';
import { formatJson } from '#models/kernel/json.ts';
import { setStack } from '#navigation/currentStack.ts';
import { firstHomeTabs } from '#navigation/homeTabs.ts';
import { urlOf } from '#navigation/location.ts';
import { pageAt } from '#navigation/pages.ts';
import { selectFromStore } from '#store/appStore.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';
import { signUpForm } from './signUpForm.ts';

type App = Awaited<ReturnType<typeof renderScreen>>;

/**
 * The default address is the one `accounts` looks for, so tests that count accounts must keep it.
 */
async function typeEmail(app: App, email = 'nora@home.test'): Promise<void> {
  await app.fill('Email', email);
  await app.tap('Continue');
}

async function typePassword(app: App): Promise<void> {
  // The trailing space matters: the first test expects the server to hold the password with it.
  await app.fill('Password', 'Secret 1 ');
  await app.tap('Continue');
}

/** Sets the date directly, because tests can't open the browser's calendar. */
async function giveBirthday(app: App, birthday = '1990-04-05'): Promise<void> {
  // The page has to be there before the form is changed, because the tap on Continue before this
  // leads to it.
  await app.seePage('signUpDoB');
  signUpForm.actions.changed({ birthday });
  await app.tap(/I agree to the/);
  await app.tap(/I have read the/);
  await app.tap('Continue');
}

/**
 * Stops before the last Continue and leaves the username empty, so a test can still set up a fault
 * or type a username.
 */
async function openNameStep(): Promise<App> {
  const app = await renderScreen('signUpEmail', {});
  await typeEmail(app);
  await typePassword(app);
  await giveBirthday(app);
  await app.fill('First', 'Nora Mae');
  await app.fill('Last', 'Home');
  return app;
}

/**
 * Reads the database anew on each call. An empty result shows that nothing was created, and a
 * length of one that a retry made no duplicate.
 */
const accounts = ({ server }: App) =>
  [...server.db.members.values()].filter(({ userInfo }) => userInfo.email === 'nora@home.test');

test('The sign-up creates an account in four steps', async () => {
  const app = await openNameStep();
  // The space and the exclamation mark must not reach the account: the username is expected as
  // `norahome`.
  await app.fill('Username', 'nora home!');
  await app.tap('Continue');
  await app.seePage('signUpSetLocation');
  const [account, ...others] = accounts(app);
  expect(others).toEqual([]);
  expect(account).toMatchObject({
    password: 'Secret 1 ',
    userInfo: {
      firstName: 'Nora Mae',
      lastName: 'Home',
      username: 'norahome',
      dateOfBirth: '1990-04-05',
    },
    signedTerms: [{ termsType: 'terms-of-service' }, { termsType: 'privacy-policy' }],
  });
  // Once the profile is saved, the form must not hold the password any longer.
  expect(signUpForm.read().password).toBe('');
});

// The first address fails the check on the phone. The second is typed with capitals, which the
// field's filter lowers before the server is asked.
test.each([
  { email: 'nora@home', message: 'Please enter a valid email address' },
  { email: 'Active-Member@wexal.test', message: /already registered/ },
])('SignUpEmailScreen rejects $email', async ({ email, message }) => {
  const app = await renderScreen('signUpEmail', {});
  await typeEmail(app, email);
  await app.see(message);
  await app.seePage('signUpEmail');
});

test('SignUpEmailScreen doesn’t report an address as taken if the response is invalid', async () => {
  const app = await renderScreen('signUpEmail', {});
  // The response succeeds but its body isn't JSON, which must count as an unknown availability.
  app.server.reply(endpoints.checkAvailability, { body: '<html>' });
  await typeEmail(app);
  await app.see(/Failed to check availability of email/);
});

test('The sign-up keeps the form when the member goes back, except for a cleared password', async () => {
  const app = await renderScreen('signUpEmail', {});
  await typeEmail(app);
  await app.fill('Password', 'secret');
  await app.tap('Continue');
  await app.see('Password is too weak');
  // The app's back action skips `forget`, so the weak password is still in the field afterwards.
  // The header's Back further down does clear it.
  app.back();
  await app.seePage('signUpEmail');
  expect(await app.control('Email')).toHaveValue('nora@home.test');
  await app.tap('Continue');
  expect(await app.control('Password')).toHaveValue('secret');
  await app.tap('Back');
  await app.tap('Continue');
  expect(await app.control('Password')).toHaveValue('');
});

test('SignUpPasswordScreen can retry a failed load of the password rules', async () => {
  const app = await renderScreen(
    'signUpEmail',
    {},
    {
      prepare: (server) => server.fail(endpoints.passwordDetailsNoWexalAuth, 404),
    },
  );
  await typeEmail(app);
  // The password field can appear only after this retry, because it is rendered once the rules are
  // in the store.
  await app.tap('Try Again');
  expect(await app.control('Password')).toHaveValue('');
});

test('SignUpPasswordScreen requires the correct time on the phone', async () => {
  const app = await renderScreen('signUpEmail', {});
  // The server's date is 300,000 ms, or five minutes, behind the phone's clock.
  const date = new Date(Date.now() - 300_000).toUTCString();
  app.server.reply(endpoints.deviceAuthenticate, { status: 401, headers: { date } });
  await typeEmail(app);
  await app.see(/set the correct time/);
  await app.tap('OK');
  await app.seePage('loginSplash');
  // The device authentication failed first, so the rules must not have been requested.
  expect(app.server.requests(endpoints.passwordDetailsNoWexalAuth)).toEqual([]);
});

test('SignUpDoBScreen requires an age of 15 years', async () => {
  // Months count from zero, so this is 4 April 2027, one day before the fifteenth birthday of
  // someone born on 2012-04-05.
  vi.setSystemTime(new Date(2027, 3, 4));
  const app = await renderScreen('signUpEmail', {});
  await typeEmail(app);
  await typePassword(app);
  await giveBirthday(app, '2012-04-05');
  await app.see(/15 years or older/);
  // On the birthday itself the same, unchanged form is accepted.
  vi.setSystemTime(new Date(2027, 3, 5));
  await app.tap('Continue');
  await app.seePage('signUpName');
});

test('PolicyConsents opens the privacy policy after the terms', async () => {
  const app = await renderScreen('signUpEmail', {});
  await typeEmail(app);
  await typePassword(app);
  await app.tap('Terms of Service');
  await app.tap(/I agree to the/);
  await app.tap('Continue');
  await app.seePage('updatedPrivacyPolicy');
  // Declining the second document must not undo the first: the reading returns the terms alone, so
  // one box is checked.
  await app.tap('No Thanks');
  await app.seePage('signUpDoB');
  expect(await app.control(/I agree to the/)).toBeChecked();
  expect(await app.control(/I have read the/)).not.toBeChecked();

  // Opens the terms again while they are agreed to. Leaving with back returns a list without them,
  // which withdraws the consent.
  await app.tap('Terms of Service');
  await app.seePage('updatedTermsOfService');
  app.back();
  await app.seePage('signUpDoB');
  expect(await app.control(/I agree to the/)).not.toBeChecked();
});

test.each([
  { username: 'no', message: /at least 3 characters/ },
  { username: 'nora.com', message: /URLs are not allowed in usernames. Please/ },
  { username: 'my_shit', message: /Profanities/ },
  { username: 'alex', message: 'Username is already taken' },
])('SignUpNameScreen rejects the username $username', async ({ username, message }) => {
  const app = await openNameStep();
  const other = app.server.db.members.get('active-member')!;
  // The stored name differs from the typed `alex` in its case, and must still count as taken.
  other.userInfo = { ...other.userInfo, username: 'Alex' };
  await app.fill('Username', username);
  await app.tap('Continue');
  await app.see(message);
  // Holds for the taken name too, because `finish` checks the availability before it creates the
  // account.
  expect(accounts(app)).toEqual([]);
});

// The names are endpoints that the last step calls one after another. The first Continue fails at
// that point and shows an error, and the second has to pick up from there.
test.each(['signUp', 'token', 'userInfo', 'user', 'userTermsOfService'] as const)(
  'SignUpNameScreen continues with the same account after an error of %s',
  async (name) => {
    const app = await openNameStep();
    await app.fill('Username', 'norahome');
    app.server.fail(endpoints[name], 400);
    await app.tap('Continue');
    await app.tap('OK');
    await app.tap('Continue');
    await app.seePage('signUpSetLocation');
    expect(accounts(app)).toHaveLength(1);
    expect(selectFromStore((state) => state.secureStorage.userInfo?.username)).toBe('norahome');
  },
);

test('SignUpNameScreen offers no way back once the account exists, except for log-out', async () => {
  const app = await openNameStep();
  // Signing the terms is the last request, so by then the account exists and the member is signed
  // in.
  app.server.fail(endpoints.userTermsOfService, 400);
  await app.tap('Continue');
  await app.tap('OK');
  app.back();
  await app.seePage('signUpName');
  await app.tap('Log Out');
  await app.seePage('loginSplash');
  // The kept sign-up has to go with the log-out, or its answers would outlive the account's
  // session.
  expect(localStorage.getItem('unfinishedSignUp')).toBeNull();
});

test('SignUpNameScreen continues with an account whose response was lost, when the identity provider was busy at first', async () => {
  const app = await openNameStep();
  // The clock can be moved by hand, but also advances by itself, so that ordinary waiting in the
  // helpers doesn't hang.
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const send = fetch;
  let isLost = false;
  // The request reaches the server and creates the account, then its response is dropped. `isLost`
  // limits this to the first sign-up request, and others pass through.
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    const response = await send(url, init);
    if (isLost || !url.endsWith('/signup')) return response;
    isLost = true;
    throw new TypeError('Failed to fetch');
  });
  await app.tap('Continue');
  await app.see('Failed to create account, please try again.');
  await app.tap('OK');
  app.server.fail(endpoints.token, 500, 6);
  await app.tap('Continue');
  // A minute on the fake clock gets past the waits between attempts, until the sign-in gives up.
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  await app.see("Can't reach the server");
  await app.tap('OK');
  app.server.fail(endpoints.token, 429);
  await app.tap('Continue');
  await app.see('Login failed');
  await app.tap('OK');
  app.server.fail(endpoints.userInfo, 400);
  await app.tap('Continue');
  await app.see('Could not fetch user information');
  await app.tap('OK');
  await app.tap('Continue');
  await app.seePage('signUpSetLocation');
  // Five submits and four different failures later, there is still one account.
  expect(accounts(app)).toHaveLength(1);
});

test('SignUpNameScreen uses a password that was changed after a failure', async () => {
  const app = await openNameStep();
  // The account is created, but the sign-in fails. Nobody is signed in yet, so the previous steps
  // are still open.
  app.server.fail(endpoints.token, 400);
  await app.tap('Continue');
  await app.tap('OK');
  app.back();
  await app.seePage('signUpDoB');
  app.back();
  await app.fill('Password', 'Better 12');
  // Two taps lead from the password through the date-of-birth step, whose answers are still in the
  // form.
  await app.tap('Continue');
  await app.tap('Continue');
  await app.seePage('signUpName');
  await app.tap('Continue');
  await app.seePage('signUpSetLocation');
  // The account was created with the first password, so the new one must have arrived with the
  // profile.
  expect(accounts(app)).toMatchObject([{ password: 'Better 12' }]);
  expect(signUpForm.read()).toMatchObject({ password: '', account: undefined });
});

test('The sign-up still requires a name and consents after a reload', async () => {
  const app = await openNameStep();
  app.server.fail(endpoints.user, 500);
  await app.tap('Continue');
  await app.tap('OK');
  // Checks the state in the form in which it is written out: the password must not be part of it.
  expect(formatJson(AppState.write(selectFromStore((state) => state)))).not.toContain('Secret');
  signUpForm.actions.started(); // simulates a reload
  // Opening the app has to lead back to the name step, with the answers that were kept.
  setStack({ pages: [pageAt('/app')], tabs: firstHomeTabs });
  expect(await app.control('First')).toHaveValue('Nora Mae');
  await app.tap('Continue');
  await app.seePage('signUpSetLocation');
  expect(accounts(app)).toMatchObject([
    { userInfo: { dateOfBirth: '1990-04-05' }, signedTerms: [{}, {}] },
  ]);
  // With the sign-up complete, the same address no longer resumes it and leads to the email
  // verification.
  setStack({ pages: [pageAt('/app')], tabs: firstHomeTabs });
  await app.seePage('emailVerification');
});

test.each([
  ['signUpEmail', endpoints.checkAvailability],
  ['signUpName', endpoints.signUp],
] as const)(
  'The sign-up cancels a pending request on %s when the member goes back',
  async (name, endpoint) => {
    const app = name === 'signUpEmail' ? await renderScreen(name, {}) : await openNameStep();
    // The request stays open without an answer, so going back happens while the task is still
    // loading.
    app.server.hang(endpoint);
    if (name === 'signUpEmail') await typeEmail(app);
    else await app.tap('Continue');
    // Continue disappears while the request is pending, which shows that the task has started.
    await app.dontSee('Continue');
    app.back();
    await app.seePage(name);
    // Ends the hanging, so the second attempt can succeed and prove that the canceled one left the
    // step usable.
    app.server.reset();
    await app.tap('Continue');
    const next = name === 'signUpEmail' ? 'signUpPassword' : 'signUpSetLocation';
    expect(await app.seePage(next)).toBeDefined();
  },
);

test('SignUpNameScreen creates one account after errors of the server', async () => {
  const app = await openNameStep();
  // The two failures follow each other in one form, so the second attempt already finds the record
  // of the first.
  for (const status of [500, 429]) {
    app.server.fail(endpoints.signUp, status);
    await app.tap('Continue');
    await app.tap('OK');
  }
  await app.tap('Continue');
  await app.seePage('signUpSetLocation');
  expect(accounts(app)).toHaveLength(1);
});

test('TermsOfServiceScreen can be opened by URL, and leads to the first step of the sign-up', async () => {
  const app = await renderScreen('loginSplash', {});
  // The date-of-birth page lies under the terms, but no sign-up was started. Accepting the terms
  // uncovers that page, which has to give way to the email step.
  const addresses = ['/login-splash/sign-up-date-of-birth', urlOf('termsOfService', {})];
  act(() => setStack({ pages: addresses.map((one) => pageAt(one)), tabs: firstHomeTabs }));
  await app.tap('ACCEPT');
  expect(await app.seePage('signUpEmail')).toBeDefined();
});

import { act } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { AppState } from '#models/AppState.ts';
import { formatJson } from '#models/kernel/json.ts';
import { showStack } from '#navigation/currentStack.ts';
import { firstHomeTabs } from '#navigation/homeTabs.ts';
import { addressOf } from '#navigation/location.ts';
import { pageAt } from '#navigation/pages.ts';
import { selectFromStore } from '#store/appStore.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';
import { signUpForm } from './signUpForm.ts';

type App = Awaited<ReturnType<typeof openScreen>>;

async function typeEmail(app: App, email = 'nora@home.test'): Promise<void> {
  await app.fill('Email', email);
  await app.tap('Continue');
}

async function typePassword(app: App): Promise<void> {
  await app.fill('Password', 'Secret 1 ');
  await app.tap('Continue');
}

/** A calendar can't be opened here. */
async function giveBirthday(app: App, birthday = '1990-04-05'): Promise<void> {
  await app.seePage('signUpDoB');
  signUpForm.actions.changed({ birthday });
  await app.tap(/I agree to the/);
  await app.tap(/I have read the/);
  await app.tap('Continue');
}

async function openNameStep(): Promise<App> {
  const app = await openScreen('signUpEmail', {});
  await typeEmail(app);
  await typePassword(app);
  await giveBirthday(app);
  await app.fill('First', 'Nora Mae');
  await app.fill('Last', 'Home');
  return app;
}

const accounts = ({ cloud }: App) =>
  [...cloud.world.members.values()].filter(({ userInfo }) => userInfo.email === 'nora@home.test');

test('a new member makes an account in four steps', async () => {
  const app = await openNameStep();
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
  expect(signUpForm.read().password).toBe('');
});

test.each([
  { email: 'nora@home', told: 'Please enter a valid email address' },
  { email: 'Active-Member@wexal.test', told: /already registered/ },
])('$email is no address for an account', async ({ email, told }) => {
  const app = await openScreen('signUpEmail', {});
  await typeEmail(app, email);
  await app.see(told);
  await app.seePage('signUpEmail');
});

test('an answer that nobody can read does not call an address taken', async () => {
  const app = await openScreen('signUpEmail', {});
  app.cloud.reply(endpoints.checkAvailability, { body: '<html>' });
  await typeEmail(app);
  await app.see(/Failed to check availability of email/);
});

test('the answers stay on the way back, but for a password that is taken back', async () => {
  const app = await openScreen('signUpEmail', {});
  await typeEmail(app);
  await app.fill('Password', 'secret');
  await app.tap('Continue');
  await app.see('Password is too weak');
  app.back();
  await app.seePage('signUpEmail');
  expect(await app.control('Email')).toHaveValue('nora@home.test');
  await app.tap('Continue');
  expect(await app.control('Password')).toHaveValue('secret');
  await app.tap('Back');
  await app.tap('Continue');
  expect(await app.control('Password')).toHaveValue('');
});

test('without the rules for passwords the member can try again', async () => {
  const app = await openScreen(
    'signUpEmail',
    {},
    {
      given: (cloud) => cloud.fail(endpoints.passwordDetailsNoWexalAuth, 404),
    },
  );
  await typeEmail(app);
  await app.tap('Try Again');
  expect(await app.control('Password')).toHaveValue('');
});

test('a phone whose clock is wrong has to be set first', async () => {
  const app = await openScreen('signUpEmail', {});
  const date = new Date(Date.now() - 300_000).toUTCString();
  app.cloud.reply(endpoints.deviceAuthenticate, { status: 401, headers: { date } });
  await typeEmail(app);
  await app.see(/set the correct time/);
  await app.tap('OK');
  await app.seePage('loginSplash');
  expect(app.cloud.requests(endpoints.passwordDetailsNoWexalAuth)).toEqual([]);
});

test('the youngest members are fifteen', async () => {
  vi.setSystemTime(new Date(2027, 3, 4));
  const app = await openScreen('signUpEmail', {});
  await typeEmail(app);
  await typePassword(app);
  await giveBirthday(app, '2012-04-05');
  await app.see(/15 years or older/);
  vi.setSystemTime(new Date(2027, 3, 5));
  await app.tap('Continue');
  await app.seePage('signUpName');
});

test('whoever accepts the terms where they stand reads the privacy policy next', async () => {
  const app = await openScreen('signUpEmail', {});
  await typeEmail(app);
  await typePassword(app);
  await app.tap('Terms of Service');
  await app.tap(/I agree to the/);
  await app.tap('Continue');
  await app.seePage('updatedPrivacyPolicy');
  await app.tap('No Thanks');
  await app.seePage('signUpDoB');
  expect(await app.control(/I agree to the/)).toBeChecked();
  expect(await app.control(/I have read the/)).not.toBeChecked();

  await app.tap('Terms of Service');
  await app.seePage('updatedTermsOfService');
  app.back();
  await app.seePage('signUpDoB');
  expect(await app.control(/I agree to the/)).not.toBeChecked();
});

test.each([
  { username: 'no', told: /at least 3 characters/ },
  { username: 'nora.com', told: /URLs are not allowed in usernames. Please/ },
  { username: 'my_shit', told: /Profanities/ },
  { username: 'alex', told: 'Username is already taken' },
])('nobody new is called $username', async ({ username, told }) => {
  const app = await openNameStep();
  const other = app.cloud.world.members.get('active-member')!;
  other.userInfo = { ...other.userInfo, username: 'Alex' };
  await app.fill('Username', username);
  await app.tap('Continue');
  await app.see(told);
  expect(accounts(app)).toEqual([]);
});

test.each(['signUp', 'token', 'userInfo', 'user', 'userTermsOfService'] as const)(
  'after a failure of %s the member goes on with the same account',
  async (name) => {
    const app = await openNameStep();
    await app.fill('Username', 'norahome');
    app.cloud.fail(endpoints[name], 400);
    await app.tap('Continue');
    await app.tap('OK');
    await app.tap('Continue');
    await app.seePage('signUpSetLocation');
    expect(accounts(app)).toHaveLength(1);
    expect(selectFromStore((state) => state.secureStorage.userInfo?.username)).toBe('norahome');
  },
);

test('once the account is made the member goes on, or logs out', async () => {
  const app = await openNameStep();
  app.cloud.fail(endpoints.userTermsOfService, 400);
  await app.tap('Continue');
  await app.tap('OK');
  app.back();
  await app.seePage('signUpName');
  await app.tap('Log Out');
  await app.seePage('loginSplash');
  expect(localStorage.getItem('unfinishedSignUp')).toBeNull();
});

test('an account is the member’s although the answer was lost, and nobody could sign them in at first', async () => {
  const app = await openNameStep();
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const send = fetch;
  let isLost = false;
  vi.stubGlobal('fetch', async (address: string, init: RequestInit) => {
    const answer = await send(address, init);
    if (isLost || !address.endsWith('/signup')) return answer;
    isLost = true;
    throw new TypeError('Failed to fetch');
  });
  await app.tap('Continue');
  await app.see('Failed to create account, please try again.');
  await app.tap('OK');
  app.cloud.fail(endpoints.token, 500, 6);
  await app.tap('Continue');
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  await app.see("Can't reach the server");
  await app.tap('OK');
  await app.tap('Continue');
  await app.seePage('signUpSetLocation');
  expect(accounts(app)).toHaveLength(1);
});

test('a password changed after a failure is that of the account', async () => {
  const app = await openNameStep();
  app.cloud.fail(endpoints.token, 400);
  await app.tap('Continue');
  await app.tap('OK');
  app.back();
  await app.seePage('signUpDoB');
  app.back();
  await app.fill('Password', 'Better 12');
  await app.tap('Continue');
  await app.tap('Continue');
  await app.seePage('signUpName');
  await app.tap('Continue');
  await app.seePage('signUpSetLocation');
  expect(accounts(app)).toMatchObject([{ password: 'Better 12' }]);
  expect(signUpForm.read()).toMatchObject({ password: '', account: undefined });
});

test('a reload does not let a member in without their name and consent', async () => {
  const app = await openNameStep();
  app.cloud.fail(endpoints.user, 500);
  await app.tap('Continue');
  await app.tap('OK');
  expect(formatJson(AppState.write(selectFromStore((state) => state)))).not.toContain('Secret');
  signUpForm.actions.begun(); // as a reload does
  showStack({ pages: [pageAt('/app')], tabs: firstHomeTabs });
  expect(await app.control('First')).toHaveValue('Nora Mae');
  await app.tap('Continue');
  await app.seePage('signUpSetLocation');
  expect(accounts(app)).toMatchObject([
    { userInfo: { dateOfBirth: '1990-04-05' }, signedTerms: [{}, {}] },
  ]);
  showStack({ pages: [pageAt('/app')], tabs: firstHomeTabs });
  await app.seePage('emailVerification');
});

test.each([
  ['signUpEmail', endpoints.checkAvailability],
  ['signUpName', endpoints.signUp],
] as const)('Back leaves the spinner of %s when the server is silent', async (name, endpoint) => {
  const app = name === 'signUpEmail' ? await openScreen(name, {}) : await openNameStep();
  app.cloud.hang(endpoint);
  if (name === 'signUpEmail') await typeEmail(app);
  else await app.tap('Continue');
  await app.dontSee('Continue');
  app.back();
  await app.seePage(name);
  app.cloud.reset();
  await app.tap('Continue');
  const next = name === 'signUpEmail' ? 'signUpPassword' : 'signUpSetLocation';
  expect(await app.seePage(next)).toBeDefined();
});

test('a busy server does not make an account out of one that failed', async () => {
  const app = await openNameStep();
  for (const status of [500, 429]) {
    app.cloud.fail(endpoints.signUp, status);
    await app.tap('Continue');
    await app.tap('OK');
  }
  await app.tap('Continue');
  await app.seePage('signUpSetLocation');
  expect(accounts(app)).toHaveLength(1);
});

test('the terms can be read by their address, and lead to where the sign-up begins', async () => {
  const app = await openScreen('loginSplash', {});
  const addresses = ['/login-splash/sign-up-date-of-birth', addressOf('termsOfService', {})];
  act(() => showStack({ pages: addresses.map((one) => pageAt(one)), tabs: firstHomeTabs }));
  await app.tap('ACCEPT');
  expect(await app.seePage('signUpEmail')).toBeDefined();
});

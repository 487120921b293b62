import { endpoints } from '#api/endpoints.ts';
import type { AppOnPhone } from './app.ts';
import { expect, goOffline, seePage, signIn, test } from './app.ts';

const email = 'unverified-member@wexal.test';

/** Follows the link in the email, which opens outside the app. */
const followLinkInEmail = ({ page }: AppOnPhone) =>
  page.request.get('/cloud/outside/verify/unverified-member');

test('a member cannot use the app until the email address is verified', async ({
  app,
  mockServer,
}) => {
  await app.open('login', {});
  await signIn(app, { email });
  await expect(app.text(email)).toBeVisible();
  mockServer.slow(endpoints.resendEmailVerification, 500);
  await app.button('RESEND').dblclick();
  await app.button('OK').click();
  expect(mockServer.requests(endpoints.resendEmailVerification)).toHaveLength(1);
  await app.button('CHANGE EMAIL').click();
  await seePage(app.page, 'editCredentials');
  await app.page.goBack();
  await seePage(app.page, 'emailVerification');
  await followLinkInEmail(app);
  await seePage(app.page, 'app');
});

test('RESEND sends no email when the address has just been verified', async ({
  app,
  mockServer,
}) => {
  await app.open('app', { as: 'unverified-member' });
  await seePage(app.page, 'emailVerification');
  mockServer.fail(endpoints.userInfo, 500, Infinity);
  await followLinkInEmail(app);
  await app.button('RESEND').click();
  await expect(app.text('This email has already been verified.')).toBeVisible();
});

test('a link opens when the email address has been verified', async ({ app, mockServer }) => {
  const { id } = mockServer.db.catalogue.programs[0]!;
  await app.page.goto(`/programDetails/${id}?as=unverified-member`);
  await seePage(app.page, 'emailVerification');
  await expect(app.page).toHaveURL(/dynamic-link/);
  await app.page.reload();
  await expect(app.text(email)).toBeVisible();
  await followLinkInEmail(app);
  await seePage(app.page, 'programDetails');
  await app.page.goBack();
  await seePage(app.page, 'app');
});

test('an unverified member can log out', async ({ app, mockServer }) => {
  const { page } = app;
  const logOut = app.button('Log Out');
  await app.open('app', { as: 'unverified-member' });
  await expect.poll(() => mockServer.requests(endpoints.personalDevices).length).toBeGreaterThan(0);
  await expect(logOut).toBeVisible();

  await goOffline(app);
  await logOut.click();
  await expect(app.text('Internet connection is required to log out.')).toBeVisible();
  await app.button('OK').click();
  await expect(app.button('OK')).toBeHidden();
  await page.context().setOffline(false);

  mockServer.fail(endpoints.personalDevices, 400);
  await logOut.click();
  await expect(app.text('Failed to log out. Please try again.')).toBeVisible();
  const checks = mockServer.requests(endpoints.userInfo).length;
  await app.button('OK').click();
  // The member is still signed in, and the app still checks whether the address is verified.
  await expect.poll(() => mockServer.requests(endpoints.userInfo).length).toBeGreaterThan(checks);

  mockServer.fail(endpoints.personalDevices, 401, 2); // like a server that has already ended the session
  await logOut.click();
  await seePage(page, 'loginSplash');
  // Wait until the app has reset the browser's history, which would interrupt the next navigation.
  await page.waitForFunction(() => {
    const { step, member } = history.state as { readonly step: number; readonly member?: string };
    return step === 0 && !member;
  });
  await page.goto('/email-verification'); // no member is signed in
  await app.button('Log In').click();
  await signIn(app);
  await seePage(page, 'app');
});

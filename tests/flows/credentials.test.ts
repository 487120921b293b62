import { endpoints } from '#api/endpoints.ts';
import type { ProtectedFieldType } from '#models/navigation/choices.ts';
import type {} from '../../src/app/startup/developer.ts';
import type { AppOnPhone } from './app.ts';
import { expect, goOffline, seePage, setHidden, test } from './app.ts';

const tokens = ({ page }: AppOnPhone) =>
  page.evaluate(() => {
    const { token, refreshToken } = window.app.getState().secureStorage;
    return [token, refreshToken];
  });

test('the right password leads on, once, and leaves the session as it was', async ({
  app,
  standin,
}) => {
  await app.open('confirmPassword', { type: 'email', as: 'active-member' });
  await seePage(app.page, 'confirmPassword');
  const before = await tokens(app);
  const asked = standin.requests(endpoints.token).length;
  standin.slow(endpoints.token, 500);
  await app.field('Password').fill('wexal-sample');
  await app.button('Next').dblclick({ noWaitAfter: true });
  await seePage(app.page, 'editCredentials');
  expect(standin.requests(endpoints.token)).toHaveLength(asked + 1);
  expect(await tokens(app)).toEqual(before);
  await app.page.goBack();
  await seePage(app.page, 'confirmPassword');
  await expect(app.field('Password')).toHaveValue(''); // else anybody could have it shown
});

test('a wrong password is told apart from one that nobody could check', async ({
  app,
  standin,
}) => {
  const { page } = app;
  const password = app.field('Password');
  await app.open('confirmPassword', { type: 'password', as: 'active-member' });
  await password.fill('wrong');
  await app.button('Next').click();
  await expect(app.text('Incorrect password. Please try again.')).toBeVisible();
  await expect(password).toBeFocused();

  await password.fill('wexal-sample');
  standin.fail(endpoints.token, 429);
  await password.press('Enter');
  await expect(app.text('Something went wrong. Please try again.')).toBeVisible();
  await expect(password).toBeFocused();

  await goOffline(app);
  await password.press('Enter');
  await expect(app.text('No Internet connection')).toBeVisible();
  await app.button('OK').click();
  await expect(password).toBeFocused();

  await page.context().setOffline(false);
  await password.press('Enter');
  await seePage(page, 'editCredentials');
});

/** Opens the page for a new e-mail address or password, past the check of the old one. */
async function openNewCredential(app: AppOnPhone, type: ProtectedFieldType): Promise<void> {
  await app.open('confirmPassword', { type, as: 'active-member' });
  await app.field('Password').fill('wexal-sample');
  await app.button('Next').click();
  await seePage(app.page, 'editCredentials');
}

test('a new password is saved once it follows the rules and is repeated', async ({
  app,
  standin,
}) => {
  await openNewCredential(app, 'password');
  await expect(app.button('Save')).toBeHidden();
  await app.field('New Password').fill('secret');
  await app.field('Confirm').fill('secret1A');
  await app.button('Save').click();
  await expect(app.text('Password is too weak')).toBeVisible();
  await app.field('New Password').fill('Secret1A');
  await app.button('Save').click();
  await expect(app.text('Passwords don’t match.')).toBeVisible();
  await app.field('New Password').fill('secret1A');
  await expect(app.text('Passwords don’t match.')).toBeHidden();

  standin.fail(endpoints.user, 500, 1, 'patch');
  await app.button('Save').click();
  await expect(app.text('Could not update password')).toBeVisible();
  await app.button('Save').click();
  await seePage(app.page, 'app');
  await expect(app.text('Password updated!')).toBeVisible();
  expect(standin.world.members.get('active-member')!.password).toBe('secret1A');
});

test('a new e-mail address has to be verified', async ({ app }) => {
  await openNewCredential(app, 'email');
  await app.field('New Email').fill('Alex@new.test');
  await app.field('Confirm').fill('alex@new.test ');
  await app.button('Save').click();
  await seePage(app.page, 'emailVerification');
  await expect(app.text('alex@new.test')).toBeVisible();
});

test('nobody gets to a new password by its address, or on a phone that was left open', async ({
  app,
}) => {
  const { page } = app;
  await openNewCredential(app, 'password');
  await page.reload();
  await seePage(page, 'confirmPassword');
  await expect(app.field('Password')).toBeFocused();

  await app.field('Password').fill('wexal-sample');
  await app.button('Next').click();
  await app.field('New Password').fill('Stolen123');
  await app.field('Confirm').fill('Stolen123');
  await page.clock.setFixedTime(Date.now() + 11 * 60_000);
  await app.button('Save').click();
  await seePage(page, 'confirmPassword');
});

test('a page for a new password closes when another member signs in elsewhere', async ({ app }) => {
  await openNewCredential(app, 'password');
  await setHidden(app.page, true);
  const tab = await app.page.context().newPage();
  await tab.goto('/app?as=veteran-member');
  await seePage(tab, 'app');
  await setHidden(app.page, false);
  await seePage(app.page, 'app');
});

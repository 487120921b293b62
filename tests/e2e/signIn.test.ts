import { endpoints } from '#api/endpoints.ts';
import { expect, goOffline, signIn, test } from './app.ts';

test('a member signs in and sees the app', async ({ app }) => {
  await app.open('login', {});
  await signIn(app, { email: ' active-member@wexal.test ' });
  await expect(app.page).toHaveURL(/\/app$/);
  await expect(app.button('Home')).toBeVisible();
});

test('a wrong password returns to the email address, and shows the reason', async ({ app }) => {
  await app.open('login', {});
  await signIn(app, { password: 'wrong' });
  const reason = app.text('Wrong email or password.');
  await expect(reason).toBeVisible();
  await app.button('Next').click();
  await expect(app.field('Password')).toHaveValue('');
  await expect(reason).toBeHidden();
});

test('an invalid email address is reported immediately', async ({ app }) => {
  const problem = app.text('Please enter a valid email address');
  await app.open('login', {});
  await app.text('What’s your email address?').click(); // leaving the field also validates it
  await expect(problem).toBeVisible();
  await app.field('Email').fill('alex');
  await expect(problem).toBeHidden();
  await app.button('Next').click();
  await expect(problem).toBeVisible();
});

test('a sign-in is undone when the member data cannot be loaded', async ({ app, mockServer }) => {
  mockServer.fail(endpoints.userInfo, 500);
  await app.open('login', {});
  await signIn(app);
  await expect(app.text('Could not fetch user information')).toBeVisible();
  await app.page.reload();
  await expect(app.field('Email')).toBeVisible();
});

test('a sign-in can be repeated after a lost connection, and a double tap sends no empty password', async ({
  app,
}) => {
  await app.open('login', {});
  await app.field('Email').fill('active-member@wexal.test');
  await app.button('Next').dblclick();
  await expect(app.field('Password')).toBeFocused();
  await expect(app.text('Please enter a password')).toBeHidden();
  await app.field('Password').fill('wexal-sample');
  await goOffline(app);
  await app.button('Next').click();
  await expect(app.text('No Internet connection')).toBeVisible();
  await app.button('OK').click();
  await app.page.context().setOffline(false);
  await app.button('Next').click();
  await expect(app.page).toHaveURL(/\/app$/);
});

test('a forgotten password can be reset from the sign-in form, which keeps the email address', async ({
  app,
  mockServer,
}) => {
  await app.open('login', {});
  await app.field('Email').fill('old@wexal.test');
  await app.button('Next').click();
  await expect(app.field('Password')).toBeFocused();
  await app.button('Forgot?').click();
  await expect(app.field('Email')).toHaveValue('old@wexal.test');
  await app.page.goBack();
  await expect(app.field('Password')).toBeFocused();

  mockServer.fail(endpoints.changePassword, 429);
  await app.button('Forgot?').click();
  await app.button('submit').click();
  await expect(app.text('Could not send reset password email.')).toBeVisible();
  await app.button('OK').click();

  await app.button('Forgot?').click();
  await app.field('Email').fill('new@wexal.test ');
  await app.button('submit').click();
  await expect(app.text('Check your inbox for instructions')).toBeVisible();
  await app.button('OK').click();
  await expect(app.field('Password')).toBeFocused();
  await app.page.goBack();
  await expect(app.field('Email')).toHaveValue('new@wexal.test');
  const asked = mockServer.requests(endpoints.changePassword).map(({ body }) => body);
  expect(asked).toMatchObject([{ email: 'old@wexal.test' }, { email: 'new@wexal.test' }]);
});

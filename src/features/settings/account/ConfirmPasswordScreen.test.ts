/*
 * Goes through a wrong password, a failed check and a lost connection before the right password
 * leads on.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

test('ConfirmPasswordScreen distinguishes a wrong password from a failed check', async () => {
  const app = await renderScreen('confirmPassword', { type: 'password' }, { as: 'active-member' });
  await app.fill('Password', 'wrong');
  await app.tap('Next');
  await app.see('Incorrect password. Please try again.');
  expect(await app.control('Password')).toHaveFocus();

  await app.fill('Password', 'wexal-sample');
  // The password is right from here on, so the message must not call it wrong.
  app.server.fail(endpoints.token, 429);
  await app.tap('Next');
  await app.see('Something went wrong. Please try again.');

  app.setOnline(false);
  await app.tap('Next');
  await app.see('No Internet connection');
  await app.tap('OK');

  // The password isn't typed again: the field has to keep it through both failures.
  app.setOnline(true);
  await app.tap('Next');
  await app.seePage('editCredentials');
});

/*
 * Opens the page without an email argument while a member is signed in, submits it untouched, and
 * checks which address the password request carries.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

test('ForgotPasswordScreen uses the member’s own email address if it is opened by URL', async () => {
  const app = await renderScreen('forgotPassword', {}, { as: 'active-member' });
  await app.tap('submit');
  await app.see('Success');
  const [request] = app.server.requests(endpoints.changePassword);
  expect(request!.body).toMatchObject({ email: 'active-member@wexal.test' });
});

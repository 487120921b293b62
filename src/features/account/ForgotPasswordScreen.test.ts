import { act } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { openScreen } from '../../../tests/openScreen.tsx';

test('a member who opens the page by its address has the link sent to their own', async () => {
  const app = await openScreen('forgotPassword', {}, { as: 'active-member' });
  await app.tap('submit');
  await app.see('Success');
  const [request] = app.cloud.requests(endpoints.changePassword);
  expect(request!.body).toMatchObject({ email: 'active-member@wexal.test' });
});

test('who has gone back meanwhile hears that no link will come', async () => {
  const app = await openScreen('forgotPassword', {}, { as: 'active-member' });
  app.cloud.fail(endpoints.changePassword, 400);
  app.cloud.slow(endpoints.changePassword, 500);
  await app.tap('submit');
  act(app.back);
  await app.see('Could not send reset password email.');
});

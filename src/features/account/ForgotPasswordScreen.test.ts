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

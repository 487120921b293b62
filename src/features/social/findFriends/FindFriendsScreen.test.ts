import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';

const open = () => openScreen('findFriends', {}, { as: 'active-member' });

test('a name is searched for once it is long enough', async () => {
  const app = await open();
  await app.fill('Username or name', 'ju');
  await app.see('3 or more characters required');
  expect(app.cloud.requests(endpoints.findFriends)).toHaveLength(0);
  await app.fill('Username or name', 'june');
  await app.see('June Castellan');
  await app.fill('Username or name', 'nobody at all');
  await app.see(/We Didn’t Find/);
});

test('contacts that could not all be looked for are no success', async () => {
  const emails = Array.from({ length: 1_500 }, (_, at) => `friend-${at}@wexal.test`);
  const select = async () => [{ email: emails }, { email: [emails[0]] }];
  Object.assign(navigator, { contacts: { select } });
  const app = await open();
  app.cloud.fail(endpoints.findFriends, 400);
  await app.tap('Connect');
  await app.tap('Try Again');
  await app.see(/No Contacts/);
  const chunks = app.cloud
    .requests(endpoints.findFriends)
    .map(({ query }) => query.getAll('email'));
  expect(chunks.map((chunk) => chunk.length)).toEqual([1_000, 1_000, 500]);
  Reflect.deleteProperty(navigator, 'contacts');
});

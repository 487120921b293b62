/*
 * Checks that `loadBlocked` removes people only after the last page has loaded. Each letter is the
 * id of one person, so 'abc' makes three.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { User } from '#models/social/member.ts';
import { appStore, selectFromStore } from '#store/appStore.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';
import { loadBlocked } from './memberRequests.ts';

const users = (ids: string) =>
  Array.from(ids, (userId) => User.make({ userId, username: userId, following: false }));

// The store starts with a, b and c. The first page brings a and x, the second c. If both load, b
// was on neither and goes; if the second fails, b stays and x is kept too.
test.each([
  ['keeps all known people blocked when a later page fails', 500, 'abcx'],
  ['removes people who were unblocked on another device', 200, 'acx'],
])('loadBlocked %s', async (_what, statusCode, expected) => {
  const { server } = await renderScreen('help', {}, { as: 'active-member' });
  appStore.replaceState({ ...appStore.getState(), blockedUsers: users('abc') });
  const page = (ids: string) => users(ids).map((user) => User.write(user));
  server.reply(endpoints.blockUser, { body: page('ax'), headers: { 'pg-after': 'next' } });
  server.reply(endpoints.blockUser, { status: statusCode, body: page('c') }, Infinity);
  await loadBlocked('active-member').catch(() => {});
  const ids = selectFromStore(({ blockedUsers }) => blockedUsers!.map(({ userId }) => userId));
  expect(ids.toSorted().join('')).toBe(expected);
});

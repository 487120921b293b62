/*
 * Checks that requests for further pages of members repeat the Facebook ids of their batch, while
 * only the cursor changes.
 */
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';
import { facebookFriendPages } from './friendRequests.ts';

test('facebookFriendPages sends the same ids for all pages of a batch', async () => {
  // Plays Facebook's page and agrees at once. The `state` from the link is sent back with the
  // code, so that the answer belongs to the app's own request.
  vi.spyOn(window, 'open').mockImplementation((link) => {
    const state = new URL(String(link)).searchParams.get('state');
    new BroadcastChannel('oauth-redirects').postMessage({ state, code: 'agreed' });
    return null;
  });
  const app = await renderScreen('findFriends', {}, { as: 'active-member' });
  const asked = () =>
    app.server
      .requests(endpoints.findFriends)
      .map(({ query, headers }) => [query.getAll('facebookId').join(), headers.get('pg-after')]);
  await app.tap('Connect');
  await expect.poll(asked).toHaveLength(1);
  const answer = { body: [], headers: { 'pg-after': 'second page' } };
  app.server.reply(endpoints.findFriends, answer);
  const next = await facebookFriendPages('active-member')();
  await next!();
  // Skips the request that the screen itself has sent.
  const [first, second] = asked().slice(1);
  // Without this, two empty lists of ids would count as the same ids.
  expect(first![0]).not.toBe('');
  expect(second).toEqual([first![0], 'second page']);
});

/*
 * Tests signing in against a mock server where it can go wrong: leaving midway, a response that
 * never comes, a long list of blocked members and a lost connection. The store is read afterwards
 * to see what the attempt left behind.
 */
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { selectFromStore } from '#store/appStore.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { requestPasswordGrant, signInWithPassword } from './signIn.ts';

test.each(['token', 'userInfo'] as const)(
  'signInWithPassword is canceled if the member leaves before the response of %s',
  async (name) => {
    const server = createMockServer();
    vi.stubGlobal('fetch', mockFetch(server));
    server.slow(endpoints[name], 200);
    const controller = new AbortController();
    const attempt = signInWithPassword(
      'active-member@wexal.test',
      'wexal-sample',
      controller.signal,
    );
    // Makes sure that the abort hits a request that is under way, not one that hasn't been sent.
    await expect.poll(() => server.requests(endpoints[name])).toHaveLength(1);
    controller.abort();
    await expect(attempt).rejects.toThrow('aborted');
    // In the case of `userInfo` the tokens had already been stored, so this proves that they were
    // taken out again.
    expect(selectFromStore((state) => state.secureStorage.token)).toBeUndefined();
  },
);

test('signInWithPassword doesn’t wait long for data that the first page doesn’t need', async () => {
  const server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  server.hang(endpoints.social);
  // The fake clock also moves along with real time. The limit below is therefore 11 seconds and
  // not exactly the 10 that are skipped.
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const startedAt = Date.now();
  const signingIn = signInWithPassword('active-member@wexal.test', 'wexal-sample');
  await vi.advanceTimersByTimeAsync(10_000);
  await signingIn;
  expect(server.requests(endpoints.social)).toHaveLength(1);
  expect(Date.now() - startedAt).toBeLessThan(11_000);
});

test('signInWithPassword loads the full list of blocked members', async () => {
  const server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  const { members } = server.db;
  const { blocked } = members.get('active-member')!;
  for (const id of [...members.keys()].slice(0, 60)) blocked.add(id);
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  // Compared with the size of the server's set rather than 60, because the set may already have
  // had entries, and adding a member twice doesn't count.
  expect(selectFromStore((state) => state.blockedUsers)).toHaveLength(blocked.size);
});

test('requestPasswordGrant doesn’t call a password wrong if it can’t be checked', async () => {
  // No answer from the identity provider says nothing about the password, so the error must be the
  // one about the connection.
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  await expect(requestPasswordGrant('active-member@wexal.test', 'wexal-sample')).rejects.toThrow(
    'not able to log in right now',
  );
});

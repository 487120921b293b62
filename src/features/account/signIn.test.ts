import { expect, test, vi } from 'vitest';
import { selectFromStore } from '#store/appStore.ts';
import { fetchFrom } from '../../../standin/fetchFrom.ts';
import { createLocalCloud } from '../../../standin/localCloud.ts';
import { requestPasswordGrant, signInWithPassword } from './signIn.ts';

test('a member who leaves before the answer is not signed in', async () => {
  vi.stubGlobal('fetch', fetchFrom(createLocalCloud()));
  const visit = new AbortController();
  const attempt = signInWithPassword('active-member@wexal.test', 'wexal-sample', visit.signal);
  visit.abort();
  await expect(attempt).rejects.toThrow('aborted');
  expect(selectFromStore((state) => state.secureStorage.token)).toBeUndefined();
});

test('a password that nobody could check is not called wrong', async () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  await expect(requestPasswordGrant('active-member@wexal.test', 'wexal-sample')).rejects.toThrow(
    'not able to log in right now',
  );
});

import { afterAll, expect, test, vi } from 'vitest';
import type { NativeHost } from '#host/channel.ts';
import { SecureStorage } from '#models/account/session.ts';
import { storeActions } from '#store/appStore.ts';
import { provideTokensToHost } from './hostTokens.ts';

const tokenOf = (lifeInSeconds: number): string =>
  `head.${btoa(JSON.stringify({ exp: Date.now() / 1_000 + lifeInSeconds }))}.signature`;

afterAll(() => storeActions().purge());

test.each(['com.wexal.mobile/auth', 'com.wexal.timelinePlayer/auth'])(
  'provideTokensToHost provides the token on %s until it expires',
  async (channel) => {
    const answer = vi.fn<NativeHost['answer']>();
    vi.stubGlobal('wexalHost', { answer });
    provideTokensToHost();
    const { getToken } = answer.mock.calls.find(([name]) => name === channel)![1];
    const [short, expired] = [tokenOf(5), tokenOf(-5)];
    for (const [token, answered] of [
      [undefined, undefined],
      [short, short],
      [expired, undefined],
    ]) {
      storeActions().setSecureStorage(SecureStorage.make({ token }));
      expect(await getToken!()).toBe(answered);
    }
  },
);

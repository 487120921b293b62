import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { goToAppHome } from '#navigation/navigator.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { handOverOAuthResponse, listenForOAuthRedirect } from './oauthRedirect.ts';

test('handOverOAuthResponse connects the service once, for the same member, if the waiting page responds too late', async () => {
  const server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  goToAppHome();
  const codes = () => server.requests(endpoints.wexalStravaAuth, 'post').map(({ body }) => body);
  const handOver = (url: string) => {
    vi.useFakeTimers();
    const result = handOverOAuthResponse(url);
    vi.runOnlyPendingTimers();
    vi.useRealTimers();
    return result;
  };
  const onWaitingPage = vi.fn<(code?: string) => void>();
  const answer = async (
    userId: string,
    given: Readonly<Record<string, string>> = {},
    minutesAgo = 1,
  ) => {
    const then = vi.spyOn(Date, 'now').mockReturnValue(Date.now() - minutesAgo * 60_000);
    const { redirectUri, state, code } = listenForOAuthRedirect({ service: 'strava', userId });
    void code.then(onWaitingPage);
    then.mockRestore();
    const query = new URLSearchParams({ state, code: 'agreed', ...given });
    const url = `${redirectUri}?${query}`;
    return [await handOver(url), await handOver(url)];
  };
  expect(await answer('active-member', { state: 'guessed' })).toEqual([true, true]);
  expect(await answer('active-member', {}, 60)).toEqual([true, true]); // the request has expired
  expect(await answer('another-member')).toEqual([false, true]);
  expect(currentStack().pages).toHaveLength(1);
  expect(await answer('active-member')).toEqual([false, true]);
  await expect
    .poll(currentStack)
    .toMatchObject({ tabs: { current: 'settings' }, pages: [{}, { name: 'connectedApps' }] });
  expect(codes()).toMatchObject([{ userId: 'active-member', code: 'agreed' }]);
  expect(onWaitingPage).not.toHaveBeenCalled();
});

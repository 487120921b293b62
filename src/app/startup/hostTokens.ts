import { refreshIdTokenShared } from '#api/request/renewToken.ts';
import { readTokenClaim } from '#api/request/token.ts';
import { handleTokenRequests } from '#host/tokens.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

/**
 * Returns the session token if it hasn't expired. The app's own requests renew it a minute earlier.
 */
async function currentAccessTokenForHost(): Promise<string | undefined> {
  const token = selectFromStore((state) => state.secureStorage.token);
  const expiry = token === undefined ? undefined : readTokenClaim('exp', token);
  return typeof expiry === 'number' && expiry * 1_000 > Date.now() ? token : undefined;
}

/**
 * Provides tokens to the native shell and the watch. If there is no valid token, they request a new
 * one.
 */
export const provideTokensToHost = (): void =>
  handleTokenRequests(
    { getToken: currentAccessTokenForHost, refreshToken: refreshIdTokenShared },
    {
      getUserId: async () => selectFromStore(selectSignedInMemberId),
      getToken: async () => selectFromStore((state) => state.secureStorage.token),
      getRefreshToken: async () => selectFromStore((state) => state.secureStorage.refreshToken),
    },
  );

import { refreshIdTokenShared } from '#api/request/renewToken.ts';
import { readTokenClaim } from '#api/request/token.ts';
import { hostChannel } from '#host/channel.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

/** The member's token for as long as it lasts at all; requests want one that lasts another minute. */
async function currentAccessTokenForHost(): Promise<string | undefined> {
  const token = selectFromStore((state) => state.secureStorage.token);
  const expiry = token === undefined ? undefined : readTokenClaim('exp', token);
  return typeof expiry === 'number' && expiry * 1_000 > Date.now() ? token : undefined;
}

/** The shell, its video player and the watch send requests of their own. They ask for a new token when there is none. */
export function answerTokensToHost(): void {
  const answers = { getToken: currentAccessTokenForHost, refreshToken: refreshIdTokenShared };
  hostChannel('com.wexal.mobile/auth').answer(answers);
  hostChannel('com.wexal.timelinePlayer/auth').answer(answers);
  hostChannel('com.wexal.mobile/watch_auth').answer({
    getUserId: async () => selectFromStore(selectSignedInMemberId),
    getToken: async () => selectFromStore((state) => state.secureStorage.token),
    getRefreshToken: async () => selectFromStore((state) => state.secureStorage.refreshToken),
  });
}

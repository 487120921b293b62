import { refreshIdTokenShared } from '#api/request/renewToken.ts';
import { readTokenClaim } from '#api/request/token.ts';
import { answerTokenQuestions } from '#host/tokens.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

/** The member's token for as long as it lasts at all; requests want one that lasts another minute. */
async function currentAccessTokenForHost(): Promise<string | undefined> {
  const token = selectFromStore((state) => state.secureStorage.token);
  const expiry = token === undefined ? undefined : readTokenClaim('exp', token);
  return typeof expiry === 'number' && expiry * 1_000 > Date.now() ? token : undefined;
}

/** Whoever asks wants a new token when there is none. */
export const answerTokensToHost = (): void =>
  answerTokenQuestions(
    { getToken: currentAccessTokenForHost, refreshToken: refreshIdTokenShared },
    {
      getUserId: async () => selectFromStore(selectSignedInMemberId),
      getToken: async () => selectFromStore((state) => state.secureStorage.token),
      getRefreshToken: async () => selectFromStore((state) => state.secureStorage.refreshToken),
    },
  );

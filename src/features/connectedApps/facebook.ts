import { endpoints } from '#api/endpoints.ts';
import { facebookLogin } from '#api/hosts.ts';
import { apiPost, apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { assertSaved } from '#api/request/assertSaved.ts';
import { readBody } from '#api/request/response.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { withErrorMessage } from '#design/hooks/userFacingError.ts';
import { reportConnected } from '#features/devices/reportConnected.ts';
import { leaderboardSelection } from '#features/leaderboard/leaderboardSelection.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { AppState } from '#models/AppState.ts';
import { FacebookUser } from '#models/social/facebook.ts';
import { SocialSettings } from '#models/social/member.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { disconnect } from './disconnect.ts';
import { mayAskFacebook } from './mayAskFacebook.ts';
import { listenForOAuthRedirect } from './oauthRedirect.ts';

export const selectFacebookToken = ({ secureStorage }: AppState) => secureStorage.facebookToken;

/** Saves the member's Facebook id. Undefined removes it. */
async function saveFacebookId(userId: string, facebookId: string | undefined): Promise<void> {
  const params = { userId };
  const known = selectFromStore((state) => state.socialSettings);
  const body = SocialSettings.write({ userId, ...known, facebookId });
  const save = known ? apiPut : apiPost;
  await assertSaved(await save(endpoints.social, { params, body }), {
    load: () => apiRequest(endpoints.social, { params }),
    isSaved: ({ socialSettings }) => socialSettings?.facebookId === facebookId,
  });
  // Reload the leaderboard entry, which contains the Facebook photo.
  const place = { id: leaderboardSelection.read().id, userId };
  void apiRequest(endpoints.leaderboardMember, { params: place });
}

async function linkFacebook(userId: string, access_token: string): Promise<void> {
  const profile = await apiRequest(endpoints.facebookProfile, { query: { access_token } });
  await saveFacebookId(userId, readBody(profile, FacebookUser).id);
  storeActions().setFacebookToken(access_token);
  void reportConnected('Facebook', { facebook: true });
}

export async function finishFacebook(
  context: TaskContext,
  userId: string,
  token: string | undefined,
): Promise<void> {
  if (token === undefined) return;
  const message = [commonTexts.error, settingsTexts.facebookConnectionError] as const;
  await context.go(() =>
    context.save(() => linkFacebook(userId, token).catch(withErrorMessage(message))),
  );
}

/**
 * Opens Facebook's sign-in page, and links the account. Has no effect if the member leaves the page
 * in the meantime.
 */
export async function connectFacebook(
  context: TaskContext,
  userId: string,
  permissions: readonly string[] = ['public_profile'],
): Promise<void> {
  if (!(await mayAskFacebook(context, permissions.includes('user_friends')))) return;
  const {
    redirectUri,
    state,
    code: answered,
  } = listenForOAuthRedirect({
    service: 'facebook',
    userId,
  });
  const { page, appId } = facebookLogin();
  const query = new URLSearchParams({
    client_id: appId,
    redirect_uri: redirectUri,
    response_type: 'token',
    scope: permissions.join(),
    state,
  });
  openExternalUrl(`${page}?${query}`);
  await finishFacebook(context, userId, await answered);
}

export const disconnectFacebook = (context: TaskContext, userId: string): Promise<void> =>
  disconnect(context, {
    appName: 'facebook',
    question: settingsTexts.facebookDisconnectTitle,
    failure: settingsTexts.facebookDisconnectErrorMessage,
    save: async () => {
      await saveFacebookId(userId, undefined);
      storeActions().setFacebookToken(undefined);
    },
  });

/*
 * Links the member with Facebook, unlinks them and holds the access token in memory.
 * `connectFacebook` opens the login page, waits for the redirect, asks Facebook for the member's
 * id and saves it with the social settings; the token is kept only if that worked. Disconnecting
 * saves the same settings without the id and then drops the token.
 */
import { endpoints } from '#api/endpoints.ts';
import { facebookLogin } from '#api/hosts.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiPost, apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { showAppModal, tell } from '#design/layer/showAppModal.tsx';
import { reportConnected } from '#features/devices/reportConnected.ts';
import { listenForOAuthRedirect } from '#features/links/oauthRedirect.ts';
import { leaderboardSelection } from '#features/social/leaderboardSelection.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { textAt } from '#models/kernel/json.ts';
import { SocialSettings } from '#models/social/member.ts';
import { selectFromStore } from '#store/appStore.ts';
import { onSessionEnd } from '#store/session.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { mayFindFriends } from './mayFindFriends.ts';

// Only Facebook itself ever gets it, and it is kept no longer than the member is here.
let accessToken: string | undefined;
// Without this, the next member to sign in on this phone would inherit the token.
onSessionEnd(() => {
  accessToken = undefined;
});
export const facebookAccessToken = (): string | undefined => accessToken;

/** Keeps by which id Facebook knows the member, or forgets it. */
async function saveFacebookId(userId: string, facebookId: string | undefined): Promise<boolean> {
  const known = selectFromStore((state) => state.socialSettings);
  // The order of the spread matters: `facebookId` comes last, so even `undefined` replaces the
  // known id, while the other known settings are kept.
  const body = SocialSettings.write({ userId, ...known, facebookId });
  // Settings that exist are replaced with PUT; the first ones are created with POST.
  const save = known ? apiPut : apiPost;
  const isSaved = isSuccess(await save(endpoints.social, { params: { userId }, body }));
  // Their picture is that of Facebook, there as well.
  const place = { id: leaderboardSelection.read().id, userId };
  if (isSaved) void apiRequest(endpoints.leaderboardMember, { params: place });
  return isSaved;
}

async function linkFacebook(userId: string, access_token: string): Promise<boolean> {
  const profile = await apiRequest(endpoints.facebookProfile, { query: { access_token } });
  // A failed request and a body without an id both give `undefined`, and then nothing is saved.
  const facebookId = isSuccess(profile) ? textAt(profile.body, 'id') : undefined;
  return facebookId !== undefined && saveFacebookId(userId, facebookId);
}

/** Lets the member sign in on Facebook's own page. True if they are linked now. */
export async function connectFacebook(
  userId: string,
  visit: AbortSignal,
  permissions: readonly string[] = ['public_profile'],
): Promise<boolean> {
  // Only a request for `user_friends` needs this step. A refusal ends here, before the login page
  // opens.
  if (permissions.includes('user_friends') && !(await mayFindFriends(visit))) return false;
  // Listening starts before the page opens, so that the redirect can't be missed. Although the
  // property is called `code`, it yields the access token here, because the query asks for
  // `response_type` `token`.
  const { redirectUri, state, code: answered } = listenForOAuthRedirect();
  const { page, appId } = facebookLogin();
  const query = new URLSearchParams({
    client_id: appId,
    redirect_uri: redirectUri,
    response_type: 'token',
    scope: permissions.join(),
    state,
  });
  openExternalUrl(`${page}?${query}`);
  const token = await answered;
  if (token === undefined || visit.aborted) return false; // the member has thought better of it
  const isLinked = await linkFacebook(userId, token);
  // Kept even if the member has left the page meanwhile, since the link is saved by then. Only the
  // report and the error message are skipped in that case.
  if (isLinked) accessToken = token;
  if (visit.aborted) return false;
  if (isLinked) void reportConnected('Facebook', { facebook: true });
  else await tell(commonTexts.error, settingsTexts.facebookConnectionError);
  return isLinked;
}

export async function confirmFacebookDisconnect(userId: string): Promise<void> {
  const isDisconnected = await showAppModal({
    title: settingsTexts.facebookDisconnectTitle,
    buttons: [
      { label: settingsTexts.disconnect, action: () => saveFacebookId(userId, undefined) },
      { label: commonTexts.cancel },
    ],
  });
  if (isDisconnected) {
    accessToken = undefined;
    logAnalyticsEvent('appDisconnected', { appName: 'facebook' });
  }
  // The comparison is strict because Cancel leaves the answer `undefined`, which calls for no
  // error message. `false` means that the save failed, and then the token stays.
  if (isDisconnected === false)
    await tell(commonTexts.error, settingsTexts.facebookDisconnectErrorMessage);
}

/*
 * Loads, creates and removes the member's link with Strava. To connect, it opens Strava's page,
 * waits for the redirect and posts the returned code to the app's own endpoint. Disconnecting asks
 * first and then deletes at that same endpoint.
 */
import { endpoints } from '#api/endpoints.ts';
import { serviceAddress, stravaClientId } from '#api/hosts.ts';
import { isNotFound, isSuccess, succeeded } from '#api/request/answer.ts';
import { apiDelete, apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { showAppModal, tell } from '#design/layer/showAppModal.tsx';
import { reportConnected } from '#features/devices/reportConnected.ts';
import { listenForOAuthRedirect } from '#features/links/oauthRedirect.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

/** Nobody is found who has not linked it: that is an answer, too. */
export async function loadStrava(userId: string): Promise<void> {
  const answer = await apiRequest(endpoints.wexalStravaAuth, { params: { userId } });
  // Only the not-found answer is passed over; the others, including failures, go to `succeeded`.
  if (!isNotFound(answer)) succeeded(answer);
}

/** Lets the member agree on Strava's own page, which has to open at once: a later one would be blocked. */
export async function connectStrava(userId: string, visit: AbortSignal): Promise<void> {
  // Nothing may be awaited between the tap and `openExternalUrl`, or the browser could treat the
  // page as a popup and block it. The listener comes first because the query needs its `state` and
  // address.
  const { redirectUri, state, code: answered } = listenForOAuthRedirect();
  const query = new URLSearchParams({
    client_id: stravaClientId(),
    redirect_uri: redirectUri,
    response_type: 'code',
    scope: 'activity:write,read',
    state,
  });
  openExternalUrl(`${serviceAddress('strava')}/authorize?${query}`, { kind: 'stravaConnect' });
  const code = await answered;
  // If the member has left by now, the code is dropped and no link is made.
  if (visit.aborted) return;
  // Without a code this is `false` straight away and no request is sent.
  const isConnected =
    code !== undefined &&
    isSuccess(
      await apiPost(endpoints.wexalStravaAuth, { params: { userId }, body: { userId, code } }),
    );
  // Reports a failed connection as well, with `strava` set to `false`.
  if (!visit.aborted) void reportConnected('Strava', { strava: isConnected });
}

export async function confirmStravaDisconnect(userId: string): Promise<void> {
  // Gives a boolean, so that the modal's answer has three outcomes: `true` for deleted, `false`
  // for failed and `undefined` for Cancel. Only the first is logged and only the second shows an
  // error.
  const disconnect = async () =>
    isSuccess(await apiDelete(endpoints.wexalStravaAuth, { params: { userId } }));
  const isDisconnected = await showAppModal({
    title: settingsTexts.stravaDisconnectTitle,
    buttons: [
      { label: settingsTexts.disconnect, action: disconnect },
      { label: commonTexts.cancel },
    ],
  });
  if (isDisconnected) logAnalyticsEvent('appDisconnected', { appName: 'strava' });
  if (isDisconnected === false)
    await tell(commonTexts.error, settingsTexts.stravaDisconnectErrorDialog);
}

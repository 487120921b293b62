import { endpoints } from '#api/endpoints.ts';
import { serviceUrl, stravaClientId } from '#api/hosts.ts';
import { apiDelete, apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccessOrNotFound, isSuccess } from '#api/request/response.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { reportConnected } from '#features/devices/reportConnected.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { disconnect } from './disconnect.ts';
import { listenForOAuthRedirect } from './oauthRedirect.ts';

/** Loads the Strava connection. A 404 means that there is none. */
export async function loadStrava(userId: string): Promise<void> {
  assertSuccessOrNotFound(await apiRequest(endpoints.wexalStravaAuth, { params: { userId } }));
}

/**
 * Links the account. The result is visible in the row on the page, so there is no error message.
 */
async function linkStrava(userId: string, code: string | undefined): Promise<void> {
  const params = { userId };
  const body = { userId, code };
  const response = code && (await apiPost(endpoints.wexalStravaAuth, { params, body }));
  // The server may have linked the account although its response was lost.
  if (response && !isSuccess(response)) await apiRequest(endpoints.wexalStravaAuth, { params });
  void reportConnected('Strava');
}

export const finishStrava = async (
  context: TaskContext,
  userId: string,
  code: string | undefined,
) => context.go(() => linkStrava(userId, code));

/**
 * Opens Strava's sign-in page, and links the account. Call it directly in the tap handler: browsers
 * block windows that open later.
 */
export async function connectStrava(context: TaskContext, userId: string): Promise<void> {
  const {
    redirectUri,
    state,
    code: answered,
  } = listenForOAuthRedirect({
    service: 'strava',
    userId,
  });
  const query = new URLSearchParams({
    client_id: stravaClientId(),
    redirect_uri: redirectUri,
    response_type: 'code',
    scope: 'activity:write,read',
    state,
  });
  openExternalUrl(`${serviceUrl('strava')}/authorize?${query}`, { kind: 'stravaConnect' });
  await finishStrava(context, userId, await answered);
}

export const disconnectStrava = (context: TaskContext, userId: string): Promise<void> =>
  disconnect(context, {
    appName: 'strava',
    question: settingsTexts.stravaDisconnectTitle,
    failure: settingsTexts.stravaDisconnectErrorDialog,
    save: () => apiDelete(endpoints.wexalStravaAuth, { params: { userId } }),
  });

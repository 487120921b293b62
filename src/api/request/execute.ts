import type { ApiRequest, ApiResponse, ApiSuccess } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { textAt } from '#models/kernel/json.ts';
import { storeActions } from '#store/appStore.ts';
import { isServerMaintenanceActive } from '#store/featureFlags.ts';
import { currentSession } from '#store/session.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { isSuccess } from './answer.ts';
import { buildRequestHeaders, usesSessionToken } from './headers.ts';
import { refreshIdTokenShared } from './renewToken.ts';
import { sendWithRepeats } from './repeat.ts';
import { localAnswer, requestName, send } from './send.ts';

const log = namedLogger('Api');

interface Options {
  /** Sends the request again while the server fails. */
  readonly retry?: boolean;
  readonly allowTokenRenewal?: boolean;
}

function errorTextOf({ body }: ApiResponse): string {
  if (typeof body === 'string' || typeof body === 'number') return String(body);
  return textAt(body, 'message') ?? JSON.stringify(body);
}

/** Puts an answer into the state. One that can't be read is reported, and stays a success. */
async function publish(answer: ApiSuccess, session: AbortSignal): Promise<void> {
  const { reduceAnswer } = await import('../responses/table.ts');
  if (session.aborted) return;
  const changesOf = (state: AppState) => {
    try {
      return reduceAnswer(state, answer);
    } catch (error) {
      reportCaughtError(error);
      return {};
    }
  };
  storeActions().apiSuccess({ ...answer, changesOf });
}

/**
 * The one way to a service: sends the request, renews the session token once if the server refuses
 * it, and tells the store what came back. It never throws for a failure: callers look at the answer.
 */
export async function executeApiRequest(
  request: ApiRequest,
  { retry = false, allowTokenRenewal = true }: Options = {},
): Promise<ApiResponse> {
  if (isServerMaintenanceActive())
    return localAnswer(503, { message: 'Wexal is undergoing system maintenance' });

  const session = currentSession();
  const begun = performance.now();
  const sendOnce = async () => send(request, await buildRequestHeaders(request), session);
  const { response, repeats } = await sendWithRepeats(request, sendOnce, {
    retry,
    signal: session,
  });
  if (session.aborted) return response;

  const time = Math.round(performance.now() - begun);
  const summary = `${response.statusCode} [${requestName(request)}] ${time}ms r${repeats}`;
  if (isSuccess(response)) {
    log.debug(summary);
    await publish({ request, response }, session);
    return response;
  }
  const isRefused = response.statusCode === 401 || response.statusCode === 403;
  if (isRefused && allowTokenRenewal && usesSessionToken(request))
    if ((await refreshIdTokenShared()) !== undefined)
      return executeApiRequest(request, { allowTokenRenewal: false });

  log.warn(summary);
  storeActions().apiError({ request, response, error: errorTextOf(response) });
  return response;
}

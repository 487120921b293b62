import type { ApiRequest, ApiResponse } from '#models/api/messages.ts';
import { stateRestored } from '#store/appStore.ts';
import { isServerMaintenanceActive } from '#store/featureFlags.ts';
import { currentSession } from '#store/session.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { isSuccess, localAnswer } from './answer.ts';
import { followRequest } from './equalRequests.ts';
import { buildRequestHeaders, usesSessionToken } from './headers.ts';
import { isQuestion, nextTurn } from './lateAnswers.ts';
import { publish } from './publish.ts';
import { sessionToken } from './renewToken.ts';
import type { Attempts } from './repeat.ts';
import { sendWithRepeats } from './repeat.ts';
import { pathTemplate, refusalOf } from './requestUrl.ts';
import { send } from './send.ts';
import { shareQuestion, stopSharing } from './sharedQuestions.ts';

const log = namedLogger('Api');

/** Sends the request, and once more with a new session token if the server refuses the first. */
async function sendWithValidToken(
  request: ApiRequest,
  retry: boolean,
  signal: AbortSignal,
): Promise<Attempts> {
  let headers = new Headers();
  const sendOnce = async () => {
    headers = await buildRequestHeaders(request);
    return send(request, headers, signal);
  };
  const first = await sendWithRepeats(request, sendOnce, { retry, signal });
  const isRefused = first.response.statusCode === 401 || first.response.statusCode === 403;
  const refused = headers.get('Authorization')?.replace('Bearer ', '');
  // Without a token it went because there was none to be had.
  if (!isRefused || !usesSessionToken(request) || refused === undefined) return first;

  const token = await sessionToken(refused);
  if (token === undefined || signal.aborted) return first;
  return sendWithRepeats(request, sendOnce, { retry: false, signal });
}

/** In columns: the status unless it is a success, method, time, repeats, path. */
function summaryOf(request: ApiRequest, { response, repeats }: Attempts, time: number): string {
  const status = isSuccess(response) ? '' : String(response.statusCode);
  const method = `[${request.method.toUpperCase()}]`;
  const columns = [status.padEnd(4), method.padEnd(9), `${Math.round(time)}ms`.padStart(7)];
  return `${columns.join('')} r${repeats} ${pathTemplate(request)}`;
}

interface Options {
  readonly retry?: boolean;
  /** What it is sent for: the session, or a load that the member may give up. */
  readonly signal?: AbortSignal;
  /** No answer will do that somebody else is waiting for. */
  readonly isReload?: boolean | undefined;
}

/** A member who goes on changing what is asked for is not followed for ever. */
const MOST_QUESTIONS = 3;

/** Asks again for what the member has changed since the question. */
async function execute(
  request: ApiRequest,
  retry: boolean,
  signal: AbortSignal,
  question = 1,
): Promise<ApiResponse> {
  const refusal = refusalOf(request);
  if (refusal !== undefined) {
    log.warn(refusal);
    return localAnswer(400, { message: refusal });
  }
  await stateRestored();
  if (isServerMaintenanceActive())
    return localAnswer(503, { message: 'Wexal is undergoing system maintenance' });

  const askedIn = nextTurn();
  const equals = followRequest(request, askedIn);
  const isChange = !isQuestion(request);
  if (isChange) stopSharing();
  const begun = performance.now();
  const attempts = await sendWithValidToken(request, retry, signal);
  if (isChange) stopSharing();
  const newer = equals.end();
  if (signal.aborted) return localAnswer(499, '');
  const { response } = attempts;
  const summary = summaryOf(request, attempts, performance.now() - begun);
  if (isSuccess(response)) log.debug(summary);
  else log.warn(summary);
  if (newer && !isChange) return newer;

  const published = publish({ request, response, isOvertaken: newer !== undefined }, askedIn);
  if (published && !newer) equals.share(published);
  if (published || question === MOST_QUESTIONS) return published ?? response;
  return execute(request, retry, signal, question + 1);
}

/**
 * The one way to a service: it tells the store what came back, and answers the caller. A failure is an
 * answer, too; only the end of the session throws. What arrives after its time changes nothing: after the
 * log-out, after the load was given up, or after a newer answer, which is then the caller's too.
 */
export async function executeApiRequest(
  request: ApiRequest,
  { retry = false, signal = currentSession(), isReload }: Options = {},
): Promise<ApiResponse> {
  const session = currentSession();
  const sendUntil = (until: AbortSignal) => execute(request, retry, until);
  const response = await (isQuestion(request)
    ? shareQuestion(request, { signal, isReload }, sendUntil)
    : sendUntil(signal));
  session.throwIfAborted();
  return response;
}

import type { ApiRequest, ApiResponse, ApiSuccess } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { stateRestored, storeActions } from '#store/appStore.ts';
import { isServerMaintenanceActive } from '#store/featureFlags.ts';
import { currentSession } from '#store/session.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { reduceFailure } from '../responses/failures.ts';
import { reduceAnswer } from '../responses/table.ts';
import { errorTextOf, isSuccess, localAnswer } from './answer.ts';
import { buildRequestHeaders, usesSessionToken } from './headers.ts';
import { isOutdated, nextTurn, noteAnswer } from './lateAnswers.ts';
import { sessionToken } from './renewToken.ts';
import type { Attempts } from './repeat.ts';
import { sendWithRepeats } from './repeat.ts';
import { pathTemplate } from './requestUrl.ts';
import { send } from './send.ts';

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
  if (!isRefused || !usesSessionToken(request)) return first;

  const refused = headers.get('Authorization')?.replace('Bearer ', '');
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

type Reducer<Answer> = (state: AppState, answer: Answer) => Partial<AppState>;

/** An answer that can't be read changes nothing, and never turns a success into a failure. */
const reportUnreadable =
  <Answer>(reduce: Reducer<Answer>): Reducer<Answer> =>
  (state, answer) => {
    try {
      return reduce(state, answer);
    } catch (error) {
      reportCaughtError(error);
      return {};
    }
  };

/** Tells the store. What somebody does with the news is not the request's failure. */
function publish(answer: ApiSuccess): void {
  const error = errorTextOf(answer.response);
  try {
    if (isSuccess(answer.response))
      storeActions().apiSuccess({ ...answer, changesOf: reportUnreadable(reduceAnswer) });
    else storeActions().apiError({ ...answer, error, changesOf: reportUnreadable(reduceFailure) });
  } catch (failure) {
    reportCaughtError(failure);
  }
}

/**
 * The one way to a service: it tells the store what came back, and answers the caller. It never
 * throws for a failure. Whatever arrives after the member has logged out is dropped; what others have
 * overtaken is asked for again.
 */
export async function executeApiRequest(
  request: ApiRequest,
  { retry = false }: { readonly retry?: boolean } = {},
): Promise<ApiResponse> {
  const session = currentSession();
  await stateRestored();
  if (isServerMaintenanceActive())
    return localAnswer(503, { message: 'Wexal is undergoing system maintenance' });

  const turn = nextTurn();
  const begun = performance.now();
  const attempts = await sendWithValidToken(request, retry, session);
  const { response } = attempts;
  const summary = summaryOf(request, attempts, performance.now() - begun);
  if (isSuccess(response)) log.debug(summary);
  else log.warn(summary);
  if (session.aborted) return localAnswer(499, '');
  if (isSuccess(response)) {
    if (isOutdated(request, turn)) return executeApiRequest(request, { retry });
    noteAnswer(request, turn);
  }
  publish({ request, response });
  return response;
}

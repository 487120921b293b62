import type { ApiResponse, ApiSuccess } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { appStore, storeActions } from '#store/appStore.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { isRepeatedPart } from '../responses/activities.ts';
import { reduceFailure } from '../responses/failures.ts';
import { reduceResponse } from '../responses/table.ts';
import { isReadRequest } from './isReadRequest.ts';
import { errorTextOf, isSuccess, readResponse } from './response.ts';
import { isStale } from './staleResponses.ts';
import { recordResponse } from './storedResponses.ts';

/**
 * Dispatches a response to the store, and returns it, marked if it can't be parsed. Returns
 * undefined if the response is stale because the member has changed the same data since: then the
 * request must be sent again.
 */
export function storeResponse(
  exchange: ApiSuccess,
  sequenceNumber: number,
): ApiResponse | undefined {
  const { request, response } = exchange;
  const isGood = isSuccess(response) || isRepeatedPart(exchange);
  const failure = { ...exchange, error: isGood ? '' : errorTextOf(response) };
  /** Returns undefined if the response can't be parsed. */
  const read = (): Partial<AppState> | undefined => {
    const state = appStore.getState();
    const reduce = () => (isGood ? reduceResponse(state, exchange) : reduceFailure(state, failure));
    try {
      return readResponse(response, reduce);
    } catch (error) {
      reportCaughtError(error);
      return undefined;
    }
  };

  const changes = read();
  if (isReadRequest(request) && isStale(changes ?? {}, sequenceNumber)) return undefined;

  try {
    if (isGood) storeActions().apiSuccess({ ...exchange, changes: changes ?? {} });
    else storeActions().apiError({ ...failure, changes: changes ?? {} });
  } catch (error) {
    reportCaughtError(error); // an error in a store effect is no failure of the request
  }
  if (isReadRequest(request) && !changes) return { ...response, isUnreadable: true };
  recordResponse(response, changes ?? {});
  return response;
}

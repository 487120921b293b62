/*
 * Feeds a made-up response to the reducers and returns the resulting state, so tests need no
 * server. The request defaults to GET and the status to 200, and fields of the exchange replace
 * these defaults.
 */
import type { Endpoint } from '#models/api/endpoint.ts';
import type { ApiRequest } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import type { Json } from '#models/kernel/json.ts';
import { reduceResponse } from './table.ts';

export interface Exchange extends Partial<ApiRequest> {
  readonly status?: number;
  /** The headers of the response. */
  readonly answered?: Readonly<Record<string, string>>;
}

/** Returns the state after a response, for tests. */
export function applyResponse(
  state: AppState,
  endpoint: Endpoint,
  body: Json,
  { status = 200, answered = {}, ...request }: Exchange = {},
): AppState {
  const response = { statusCode: status, body, headers: answered };
  const changes = reduceResponse(state, {
    request: { method: 'get', endpoint, ...request },
    response,
  });
  // Reducers return just the fields that they set. A field they return as undefined still
  // overwrites the old value here.
  return { ...state, ...changes };
}

import type { AppState } from '#models/AppState.ts';
import type { ApiError, ApiSuccess } from '#models/api/messages.ts';

/** A successful answer, with the row of the response table that knows its place in the state. */
export interface ReceivedAnswer extends ApiSuccess {
  readonly changesOf: (state: AppState, answer: ApiSuccess) => Partial<AppState>;
}

export const apiSuccess = (state: AppState, { changesOf, ...answer }: ReceivedAnswer) =>
  changesOf(state, answer);

export const apiError = (_state: AppState, _failure: ApiError): Partial<AppState> => ({});

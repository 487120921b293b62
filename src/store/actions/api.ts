import type { ApiError, ApiSuccess } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';

/** A response, and the function that returns its changes to the state. */
type Received<Answer> = Answer & {
  readonly changesOf: (state: AppState, answer: Answer) => Partial<AppState>;
};
type ReceivedAnswer = Received<ApiSuccess>;
type ReceivedFailure = Received<ApiError>;

export const apiSuccess = (state: AppState, { changesOf, ...answer }: ReceivedAnswer) =>
  changesOf(state, answer);

export const apiError = (state: AppState, { changesOf, ...failure }: ReceivedFailure) =>
  changesOf(state, failure);

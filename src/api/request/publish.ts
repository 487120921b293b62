import type { ApiResponse, ApiSuccess } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { appStore, storeActions } from '#store/appStore.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { reduceFailure } from '../responses/failures.ts';
import { reduceAnswer } from '../responses/table.ts';
import { errorTextOf, isSuccess, readAnswer } from './answer.ts';
import { isLate, isQuestion, noteAnswer } from './lateAnswers.ts';

/**
 * Brings an answer into the store, and gives it back with what its reader must know. Nothing, if the
 * member has changed the same since the question, so that it has to be asked again.
 */
export function publish(answer: ApiSuccess, askedIn: number): ApiResponse | undefined {
  const { request, response } = answer;
  const isGood = isSuccess(response);
  const failure = { ...answer, error: isGood ? '' : errorTextOf(response) };
  /** Nothing, if the answer can't be read. */
  const read = (state: AppState): Partial<AppState> | undefined => {
    const reduce = () => (isGood ? reduceAnswer(state, answer) : reduceFailure(state, failure));
    try {
      return readAnswer(response, reduce);
    } catch (error) {
      reportCaughtError(error);
      return undefined;
    }
  };

  const present = appStore.getState();
  const changes = read(present);
  if (isQuestion(request) && isLate(changes ?? {}, askedIn)) return undefined;

  // Other tabs may bring it into another state once more.
  const changesOf = (state: AppState) => (state === present ? changes : read(state)) ?? {};
  try {
    if (isGood) storeActions().apiSuccess({ ...answer, changesOf });
    else storeActions().apiError({ ...failure, changesOf });
  } catch (error) {
    reportCaughtError(error); // what somebody does with the news is not the request's failure
  }
  if (isQuestion(request) && !changes) return { ...response, isUnreadable: true };
  noteAnswer(response, changes ?? {});
  return response;
}

import type { AppState } from '#models/AppState.ts';
import { ProgramEnrollment, ProgramSubscription } from '#models/catalogue/program.ts';
import { list } from '#models/kernel/collections.ts';
import { putLatest } from '#store/changes/maps.ts';
import { changeTiles } from '#store/schedule.ts';
import { endpoints } from '../endpoints.ts';
import { putPage } from './pages.ts';
import { param, required } from './parts.ts';
import { isOfProgram } from './plans.ts';
import { sparseList } from './readers.ts';
import type { AnswerReducer } from './rows.ts';
import { on, putAll } from './rows.ts';

const NO_CONTENT = 204;

const subscriptionId = ({ id }: ProgramSubscription): string => required(id, 'id');

/** Adds the subscriptions to the stored ones. An empty list removes all. */
const programSubscriptions: AnswerReducer = (state, { response }) => {
  const received = list(ProgramSubscription).read(response.body);
  const known = received.length === 0 ? undefined : state.programSubscriptions;
  return { programSubscriptions: putAll(known, received, subscriptionId) };
};

/** Removes the current program, and its workouts from the schedule unless they are completed. */
export const withoutCurrentProgram = (state: AppState): Partial<AppState> => ({
  ...changeTiles(state, (tile) =>
    isOfProgram(tile) &&
    !tile.completed &&
    tile.programWorkoutsData?.programEnrollmentId === state.currentProgramSubscriptionId
      ? undefined
      : tile,
  ),
  currentProgramSubscriptionId: undefined,
  enrolledInProgram: false,
});

/** Stores the member's current program, or removes it if there is none. */
const currentSubscription: AnswerReducer = (state, { response }) => {
  if (response.statusCode === NO_CONTENT || response.body === null)
    return {
      ...withoutCurrentProgram(state),
      // If the server repeats this response, keep the id of the last program.
      lastProgramSubscriptionId:
        state.currentProgramSubscriptionId ?? state.lastProgramSubscriptionId,
    };
  const subscription = ProgramSubscription.read(response.body);
  const id = subscriptionId(subscription);
  return {
    programSubscriptions: putLatest(state.programSubscriptions, id, subscription),
    currentProgramSubscriptionId: id,
    enrolledInProgram: true,
  };
};

const keepEnrollment = (state: AppState, enrollment: ProgramEnrollment) => ({
  programEnrollments: putLatest(state.programEnrollments, enrollment.id, enrollment),
});

const programEnrollment: AnswerReducer = (state, { response }) =>
  keepEnrollment(state, ProgramEnrollment.read(response.body));

const currentEnrollment: AnswerReducer = (state, { response }) => {
  const enrollment = ProgramEnrollment.read(response.body);
  const { id, status } = enrollment;
  const kept = keepEnrollment(state, enrollment);
  return status === 'started'
    ? { ...kept, enrolledInProgram: true, currentProgramSubscriptionId: id }
    : { ...kept, ...withoutCurrentProgram(state), lastProgramSubscriptionId: id };
};

const summaries: AnswerReducer = ({ programSummaries }, answer) => {
  const userId = param(answer.request, 'userId');
  const received = sparseList(ProgramSubscription).read(answer.response.body);
  const page = { answer, keyOf: subscriptionId };
  return { programSummaries: putPage(programSummaries, userId, received, page) };
};

export const enrollmentRows = [
  on(endpoints.programSubscriptions, programSubscriptions, 'get'),
  on(endpoints.programSubscriptionCurrent, currentSubscription),
  on(endpoints.programEnrollment, programEnrollment),
  on(endpoints.programEnrollmentCurrent, currentEnrollment),
  on(endpoints.programSummaries, summaries, 'get'),
];

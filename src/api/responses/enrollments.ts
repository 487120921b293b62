/*
 * Keeps the member's programs in step with the server: the known subscriptions and enrollments,
 * which program is current, and which workouts remain in the schedule.
 * `currentProgramSubscriptionId` and `enrolledInProgram` change together: both are set when a
 * program is running, and both are cleared by `withoutCurrentProgram`, which also takes the open
 * workouts out of the schedule. `lastProgramSubscriptionId` remembers the program after that.
 */
import type { AppState } from '#models/AppState.ts';
import { ProgramEnrollment, ProgramSubscription } from '#models/catalogue/program.ts';
import { list } from '#models/kernel/collections.ts';
import { setEntryAsLatest } from '#store/changes/maps.ts';
import { changeTiles } from '#store/schedule.ts';
import { endpoints } from '../endpoints.ts';
import { putPage } from './pages.ts';
import { pathParam, requireValue } from './parts.ts';
import { isOfProgram } from './plans.ts';
import { sparseList } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { on, putAll } from './rows.ts';

const NO_CONTENT = 204;

/**
 * The id becomes the key of a map, so a subscription without one is an error and isn't stored
 * under `undefined`.
 */
const subscriptionId = ({ id }: ProgramSubscription): string => requireValue(id, 'id');

/** Adds the subscriptions to the stored ones. An empty list removes all. */
const programSubscriptions: ResponseReducer = (state, { response }) => {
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
const currentSubscription: ResponseReducer = (state, { response }) => {
  // Either sign is enough: the status 204 or a missing body. This check has to come before the
  // body is read as a subscription.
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
    programSubscriptions: setEntryAsLatest(state.programSubscriptions, id, subscription),
    currentProgramSubscriptionId: id,
    enrolledInProgram: true,
  };
};

const keepEnrollment = (state: AppState, enrollment: ProgramEnrollment) => ({
  programEnrollments: setEntryAsLatest(state.programEnrollments, enrollment.id, enrollment),
});

/**
 * Only stores the enrollment. Unlike `currentEnrollment`, it doesn't affect which program is
 * current, so it also suits programs from the past.
 */
const programEnrollment: ResponseReducer = (state, { response }) =>
  keepEnrollment(state, ProgramEnrollment.read(response.body));

/**
 * Only the status `started` makes the enrollment the current program. With any other status the
 * enrollment is still stored, but the current program is removed together with its open workouts,
 * and the id of the received enrollment becomes the last one.
 */
const currentEnrollment: ResponseReducer = (state, { response }) => {
  const enrollment = ProgramEnrollment.read(response.body);
  const { id, status } = enrollment;
  const kept = keepEnrollment(state, enrollment);
  return status === 'started'
    ? { ...kept, enrolledInProgram: true, currentProgramSubscriptionId: id }
    : { ...kept, ...withoutCurrentProgram(state), lastProgramSubscriptionId: id };
};

/**
 * The summaries are kept per member, under the `userId` from the path, so those of different
 * members don't mix. `putPage` gets the whole exchange in addition to the items, and the
 * subscription id as their key.
 */
const summaries: ResponseReducer = ({ programSummaries }, exchange) => {
  const userId = pathParam(exchange.request, 'userId');
  const received = sparseList(ProgramSubscription).read(exchange.response.body);
  const page = { exchange, keyOf: subscriptionId };
  return { programSummaries: putPage(programSummaries, userId, received, page) };
};

export const enrollmentRows = [
  on(endpoints.programSubscriptions, programSubscriptions, 'get'),
  on(endpoints.programSubscriptionCurrent, currentSubscription),
  on(endpoints.programEnrollment, programEnrollment),
  on(endpoints.programEnrollmentCurrent, currentEnrollment),
  on(endpoints.programSummaries, summaries, 'get'),
];

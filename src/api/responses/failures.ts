/*
 * Translates a failed request into the state changes that the failure implies. `reduceFailure`
 * looks up the request's endpoint in a map of reducers and runs the one it finds; an endpoint
 * without an entry yields an empty change. Reducers wrapped in `ifUnknown` act only on a 404,
 * which is taken as news that the thing is gone. The unwrapped ones, for recent achievements and
 * the filtered lists, are called whatever the status is.
 */
import type { Endpoint } from '#models/api/endpoint.ts';
import type { ApiError } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { deleteEntry, updateEntry } from '#store/changes/maps.ts';
import { forgetWorkoutActivity, markStravaDisconnected } from '#store/changes/removals.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { endpoints } from '../endpoints.ts';
import { noRecentAchievements } from './achievements.ts';
import { withoutCurrentProgram } from './enrollments.ts';
import { reduceFailedSearch } from './filters.ts';
import { putFollows } from './follows.ts';
import { cancelSignUp } from './live.ts';
import { withoutOwnWorkout } from './workouts.ts';

/**
 * The result holds only the fields to change, so an empty object means that the state stays as it
 * is.
 */
type FailureReducer = (state: AppState, failure: ApiError) => Partial<AppState>;

/** Applies the reducer only if the server returned 404. */
const ifUnknown =
  (reduce: FailureReducer): FailureReducer =>
  (state, failure) =>
    failure.response.statusCode === 404 ? reduce(state, failure) : {};

/**
 * A 404 on a delete means that the activity is already gone, so it is forgotten locally just as if
 * the delete had worked. A 404 on another method changes nothing.
 */
const deletedActivity: FailureReducer = (state, { request }) =>
  request.method === 'delete' ? forgetWorkoutActivity(state, request.params?.['id'] ?? '') : {};

/**
 * Both fields are named with the value undefined. Leaving them out would mean "no change" and keep
 * the old membership.
 */
const noMembership: FailureReducer = () => ({ subscriber: undefined, subscription: undefined });

/**
 * The opposite of `deletedActivity`: a 404 on a delete is ignored, while on other methods it shows
 * that there is no connection.
 */
const noStrava: FailureReducer = (_state, { request }) =>
  request.method === 'delete' ? {} : markStravaDisconnected();

/**
 * Removes one leaderboard, `id`, from the ranks of one member, and leaves that member's other
 * ranks in place.
 */
const leftLeaderboard: FailureReducer = (state, { request }) => {
  const { userId, id = '' } = request.params ?? {};
  if (userId === undefined) return {};
  return {
    leaderboardRanks: updateEntry(state.leaderboardRanks, userId, (ranks) =>
      deleteEntry(ranks, id),
    ),
    // Only the member's own rank shows whether they take part.
    ...(userId === selectSignedInMemberId(state) && { optedIntoLeaderboard: false }),
  };
};

/**
 * Goes through `putFollows`, which returns no change if the member wasn't in the set of followed
 * ids.
 */
const notFollowed: FailureReducer = (state, { request }) =>
  putFollows(state, [request.params?.['followingId'] ?? '', false]);

/**
 * The endpoints that share this reducer may carry the id as `workoutId` or as `id`; `workoutId`
 * wins if both are there.
 */
const deletedWorkout: FailureReducer = (state, { request: { params = {} } }) =>
  withoutOwnWorkout(state, params['workoutId'] ?? params['id'] ?? '');

/**
 * Each endpoint has one entry, because a repeated key in a Map replaces the earlier one. Where
 * `reduceFailedSearch` gets two kinds, the second is for requests with the `forOnTheGo` flag.
 */
const reducers = new Map<Endpoint, FailureReducer>([
  [endpoints.workoutActivity, ifUnknown(deletedActivity)],
  [endpoints.externalActivity, ifUnknown(deletedActivity)],
  [endpoints.programSubscriptionCurrent, ifUnknown(withoutCurrentProgram)],
  [endpoints.programEnrollmentCurrent, ifUnknown(withoutCurrentProgram)],
  [endpoints.wexalStravaAuth, ifUnknown(noStrava)],
  [endpoints.member, ifUnknown(() => ({ optedIntoLeaderboard: false }))],
  [endpoints.leaderboardMember, ifUnknown(leftLeaderboard)],
  [endpoints.following, ifUnknown(notFollowed)],
  [endpoints.workoutDetails, ifUnknown(deletedWorkout)],
  [endpoints.userWorkout, ifUnknown(deletedWorkout)],
  [endpoints.workoutSignup, ifUnknown(cancelSignUp)],
  [endpoints.recentAchievements, noRecentAchievements],
  [endpoints.subscriberInfo, ifUnknown(noMembership)],
  [endpoints.workoutFilter, reduceFailedSearch('workout', 'onTheGoWorkout')],
  [endpoints.programWorkoutFilter, reduceFailedSearch('programWorkout', 'onTheGoProgramWorkout')],
  [endpoints.programFilter, reduceFailedSearch('program')],
]);

/** Returns the changes of the state after a failed request. Most failures change nothing. */
export const reduceFailure: FailureReducer = (state, failure) =>
  reducers.get(failure.request.endpoint)?.(state, failure) ?? {};

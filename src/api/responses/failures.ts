import type { Endpoint } from '#models/api/endpoint.ts';
import type { ApiError } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { changeEntry, dropEntry } from '#store/changes/maps.ts';
import { forgetWorkoutActivity, markStravaDisconnected } from '#store/changes/removals.ts';
import { endpoints } from '../endpoints.ts';
import { isAsked } from './parts.ts';
import { applyFollowState } from './social.ts';

type FailureReducer = (state: AppState, failure: ApiError) => Partial<AppState>;

/** The server has no such thing. */
const ifUnknown =
  (reduce: FailureReducer): FailureReducer =>
  (state, failure) =>
    failure.response.statusCode === 404 ? reduce(state, failure) : {};

const deletedActivity: FailureReducer = (state, { request }) =>
  request.method === 'delete' ? forgetWorkoutActivity(state, request.params?.['id'] ?? '') : {};

const noProgram: FailureReducer = () => ({
  currentProgramSubscriptionId: undefined,
  enrolledInProgram: false,
});

const noStrava: FailureReducer = (_state, { request }) =>
  request.method === 'delete' ? {} : markStravaDisconnected();

const leftLeaderboard: FailureReducer = (state, { request }) => {
  const { userId, id = '' } = request.params ?? {};
  if (userId === undefined) return {};
  return {
    leaderboardRanks: changeEntry(state.leaderboardRanks, userId, (ranks) => dropEntry(ranks, id)),
    optedIntoLeaderboard: state.optedIntoLeaderboard && false,
  };
};

const notFollowed: FailureReducer = (state, { request }) =>
  applyFollowState(state, request.params?.['followingId'] ?? '', false);

/** A search that fails has found nothing; one for suggestions leaves the results alone. */
const search =
  (noSuggestions: Partial<AppState>, noResults: Partial<AppState>): FailureReducer =>
  (_state, failure) =>
    isAsked(failure, 'isSuggestion') ? noSuggestions : noResults;

const reducers = new Map<Endpoint, FailureReducer>([
  [endpoints.workoutActivity, ifUnknown(deletedActivity)],
  [endpoints.programSubscriptionCurrent, ifUnknown(noProgram)],
  [endpoints.programEnrollmentCurrent, ifUnknown(noProgram)],
  [endpoints.wexalStravaAuth, ifUnknown(noStrava)],
  [endpoints.member, ifUnknown(() => ({ optedIntoLeaderboard: false }))],
  [endpoints.leaderboardMember, ifUnknown(leftLeaderboard)],
  [endpoints.following, ifUnknown(notFollowed)],
  [endpoints.recentAchievements, () => ({ recentAchievements: undefined })],
  [
    endpoints.workoutFilter,
    search(
      { workoutFilterSuggestions: [] },
      { workoutFilterResults: [], totalWorkoutFilterResults: 0 },
    ),
  ],
  [
    endpoints.programWorkoutFilter,
    search(
      { programWorkoutFilterSuggestions: [] },
      { programWorkoutFilterResults: [], totalProgramWorkoutFilterResults: 0 },
    ),
  ],
  [
    endpoints.programFilter,
    search(
      { programFilterSuggestions: [] },
      { programFilterResults: [], totalProgramFilterResults: 0 },
    ),
  ],
]);

/** What the state no longer holds after a failure. Most failures concern their callers alone. */
export const reduceFailure: FailureReducer = (state, failure) =>
  reducers.get(failure.request.endpoint)?.(state, failure) ?? {};

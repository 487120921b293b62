/*
 * Checks how `reduceFailure` turns a failed request into changes of the state. The helper `failed`
 * builds the state and the exchange, and the expectations are about the returned changes, not
 * about the whole state. A 404 is often an answer in itself, for example that a workout is gone or
 * an account isn't connected, while a 500 says nothing about the data.
 */
import { expect, test } from 'vitest';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { ApiRequest } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import type { ProgramEnrollment } from '#models/catalogue/program.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { ActivityMovementStatistic } from '#models/progress/movementStatistics.ts';
import { MovementTotalStatistic } from '#models/progress/movementStatistics.ts';
import { Activity } from '#models/social/feed.ts';
import { LeaderboardMember } from '#models/social/leaderboard.ts';
import { newAppState } from '#store/newAppState.ts';
import { endpoints } from '../endpoints.ts';
import { reduceFailure } from './failures.ts';

/**
 * The method is `get` unless `request` contains another one, because `request` is spread last.
 * `known` holds just the fields that matter for the test.
 */
const failed = (
  statusCode: number,
  endpoint: Endpoint,
  request: Partial<ApiRequest>,
  known: Partial<AppState> = {},
) =>
  reduceFailure(newAppState(known), {
    request: { method: 'get', endpoint, ...request },
    response: { statusCode, body: null, headers: {} },
    error: '',
  });

test('a workout that the server no longer has is removed from all lists', () => {
  const gone = { id: 'gone' } as WorkoutHistory;
  const kept = { id: 'kept' } as WorkoutHistory;
  const activities = [Activity.make({ activityId: 'gone' }), Activity.make({ activityId: 'kept' })];
  // The statistic counts a single workout, so nothing is left of it once that workout is removed.
  // This is why the whole entry `squat` is expected to disappear.
  const counting = (workoutActivityId: string) =>
    MovementTotalStatistic.make({
      movementId: '',
      activityMovementStats: [{ workoutActivityId } as ActivityMovementStatistic],
    });
  // The count is derived from the list, so the expected enrollment has to go from 2 workouts to 1
  // in both places.
  const enrolled = (workoutSummaries: readonly WorkoutHistory[]) =>
    ({
      workoutSummaries,
      workoutCount: workoutSummaries.length,
    }) as Partial<ProgramEnrollment> as ProgramEnrollment;
  // The deleted workout appears in each of these lists next to one that must stay.
  // `totalWorkoutHistories` starts at 0 although two workouts are stored, which checks that the
  // total doesn't become negative.
  const known: Partial<AppState> = {
    secureStorage: SecureStorage.make({ userInfo: UserInfo.make({ id: 'me' }) }),
    activityFeed: activities,
    activities: new Map([
      ['me', activities],
      ['friend', activities],
    ]),
    workoutHistories: [gone, kept],
    totalWorkoutHistories: 0,
    movementPowerStatistics: new Map([
      ['squat', counting('gone')],
      ['press', counting('kept')],
    ]),
    movementWorkoutsHistories: new Map([
      ['squat', [gone, kept]],
      ['press', [kept]],
    ]),
    programEnrollments: new Map([['legs', enrolled([kept, gone])]]),
  };
  const request = { method: 'delete', params: { userId: 'me', id: 'gone' } } as const;
  // After a 500 the workout may still exist, so nothing is removed.
  expect(failed(500, endpoints.workoutActivity, request, known)).toEqual({});
  const changes = failed(404, endpoints.workoutActivity, request, known);
  // Activities from external sources have their own endpoint, but the same lists have to be
  // updated.
  expect(failed(404, endpoints.externalActivity, request, known)).toEqual(changes);
  // The friend's list still contains `gone`, because the request names the member `me`. In
  // `movementWorkoutsHistories`, the entry `squat` is dropped completely, even though it also
  // contained `kept`.
  expect(changes).toEqual({
    activityFeed: [activities[1]],
    activities: new Map([
      ['me', [activities[1]]],
      ['friend', activities],
    ]),
    workoutHistories: [kept],
    totalWorkoutHistories: 0,
    movementPowerStatistics: new Map([['press', counting('kept')]]),
    movementWorkoutsHistories: new Map([['press', [kept]]]),
    programEnrollments: new Map([['legs', enrolled([kept])]]),
  });
});

// Only the member's own missing entry means that they have left the leaderboard. For a friend,
// `undefined` matches changes without this field, since `toEqual` treats both alike.
test.each([
  { of: 'me', optedIntoLeaderboard: false },
  { of: 'friend', optedIntoLeaderboard: undefined },
])('a member without a leaderboard entry has no rank: $of', ({ of, ...change }) => {
  const [one, other] = ['a', 'b'].map((leaderboardId) =>
    LeaderboardMember.make({ userId: 'me', username: 'me', rank: 1, score: 1, leaderboardId }),
  );
  const ranks = new Map([
    ['a', one!],
    ['b', other!],
  ]);
  const known = {
    secureStorage: SecureStorage.make({ userInfo: UserInfo.make({ id: 'me' }) }),
    optedIntoLeaderboard: true,
    leaderboardRanks: new Map([[of, ranks]]),
  };
  const request = { params: { userId: of, id: 'a' } };
  // The request is about leaderboard `a`, so the rank in `b` stays.
  expect(failed(404, endpoints.leaderboardMember, request, known)).toEqual({
    ...change,
    leaderboardRanks: new Map([[of, new Map([['b', other]])]]),
  });
});

// Both endpoints lead to the same workout, but one calls the path parameter `workoutId` and the
// other `id`.
test.each([
  { endpoint: endpoints.workoutDetails, params: { workoutId: 'gone' } },
  { endpoint: endpoints.userWorkout, params: { id: 'gone' } },
])('a deleted custom workout is removed from the member’s list: %o', (request) => {
  const userWorkouts = ['gone', 'kept'].map((id) => ({ id }) as Workout);
  const changes = failed(404, request.endpoint, request, { userWorkouts });
  expect(changes.userWorkouts).toEqual([{ id: 'kept' }]);
});

// The rows cover pairs that differ in one detail. A 404 means that Strava isn't connected when the
// status is loaded, but changes nothing for `delete`. A failed filter request without an offset
// empties the results, whereas one with the offset 50 keeps the pages loaded before. Suggestions
// have their own field, and a request from a coach profile changes nothing even at offset 0. The
// last row shows a 404 without special treatment.
test.each<[Endpoint, number, Partial<ApiRequest>, object]>([
  [endpoints.wexalStravaAuth, 404, {}, { strava: { isConnected: false } }],
  [endpoints.wexalStravaAuth, 404, { method: 'delete' }, {}],
  [
    endpoints.programFilter,
    500,
    { query: { isSuggestion: true } },
    { programFilterSuggestions: [] },
  ],
  [endpoints.programFilter, 500, {}, { programFilterResults: [], totalProgramFilterResults: 0 }],
  [endpoints.programFilter, 500, { query: { offset: 50 } }, {}],
  [endpoints.workoutFilter, 500, { query: { offset: 0, isCoachProfile: true } }, {}],
  [endpoints.subscriberInfo, 404, {}, { subscriber: undefined, subscription: undefined }],
  [endpoints.userSettings, 404, {}, {}],
])(
  'reduceFailure for %o with the status %i and the request %o',
  (endpoint, statusCode, request, changes) => {
    expect(failed(statusCode, endpoint, request)).toEqual(changes);
  },
);

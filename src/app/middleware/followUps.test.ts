/*
 * Checks which requests follow a successful response, without sending them. The helper passes an
 * endpoint, a method and a body to followUpRequests, together with one shared state.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { leaderboardSelection } from '#features/leaderboard/leaderboardSelection.ts';
import { BodyMeasurement } from '#models/account/body.ts';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import type { Method } from '#models/api/messages.ts';
import type { Json } from '#models/kernel/json.ts';
import { newAppState } from '#store/newAppState.ts';
import { followUpRequests } from './followUps.ts';

/**
 * The upload C already has its measurement, so the test of body scans expects no request for it.
 */
const measured = BodyMeasurement.make({ userId: 'u', uploadId: 'C', success: true });
const state = newAppState({
  secureStorage: SecureStorage.make({ token: 'token', userInfo: UserInfo.make({ id: 'u' }) }),
  bodyMeasurementsList: [measured],
  hasUnreadMessages: true,
});

const after = (name: keyof typeof endpoints, method: Method, body: Json = {}) =>
  followUpRequests(
    {
      request: { method, endpoint: endpoints[name] },
      response: { statusCode: 200, body, headers: {} },
    },
    state,
  );

test('followUpRequests loads the workouts and members of live classes with one request each', () => {
  const schedule = [
    { id: 's1', workoutId: 'w1' },
    { id: 's2', workoutId: 'w2' },
  ];
  expect(after('studioLive', 'get', schedule)).toMatchObject([
    { endpoint: endpoints.workoutsDetails, query: { ids: ['w1', 'w2'] } },
    { endpoint: endpoints.liveSignupCommunityStats, query: { studioLiveSessionId: ['s1', 's2'] } },
  ]);
});

test('followUpRequests loads measurements only for finished body scans that have none', () => {
  const uploads = [
    { id: 'A', complete: true },
    { id: 'B', complete: false },
    { id: 'C', complete: true },
  ];
  // B isn't complete and C is already in the state, so A is left.
  expect(after('bodyMeasurementImageUploads', 'get', uploads)).toEqual([
    { endpoint: endpoints.bodyMeasurement, params: { uploadId: 'A' } },
  ]);
});

test('followUpRequests reloads the rank on the selected leaderboard after a workout', () => {
  leaderboardSelection.actions.chosen('time');
  // After a workout, the leaderboard requests are the ones with params, which separates them from
  // the other reloads. Two remain: the members and the member's own place.
  const asked = after('workoutActivityComplete', 'put').filter(({ params }) => params);
  expect(asked.map(({ params }) => params)).toEqual([{ id: 'time' }, { id: 'time' }]);
});

// The numbers follow from the rows: new goals reload four endpoints and the two of goalWeeks,
// which makes 6. Deleting from favorites gives 0 because the row for deletions belongs to the
// favorite endpoint. A chat message gives 0 because the state has unread messages.
test.each([
  ['userWorkout', 'delete', 2],
  ['userWorkouts', 'get', 0],
  ['favorites', 'post', 4],
  ['favorites', 'delete', 0],
  ['userGoals', 'put', 6],
  ['batchAchievements', 'post', 1],
  ['chatbotMessages', 'post', 0],
] as const)('followUpRequests for %s (%s) returns %i requests', (name, method, count) => {
  expect(after(name, method)).toHaveLength(count);
});

test.each(['studioLive', 'subscriberInfo', 'bodyMeasurementImageUploads'] as const)(
  'followUpRequests ignores invalid responses of %s',
  (name) => {
    // The last body is a list whose items are null, a number and an object without fields. Such
    // items must be skipped rather than throw or lead to requests without an id.
    for (const body of [null, 'text', {}, [], [null, 7, {}]])
      expect(after(name, 'get', body)).toEqual([]);
  },
);

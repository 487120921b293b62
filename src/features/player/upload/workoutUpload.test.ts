import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { logOut } from '#features/account/logOut.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { appStore, selectFromStore } from '#store/appStore.ts';
import { setFlushHandler } from '#store/flushState.ts';
import { mockFetch } from '../../../../mock-server/mockFetch.ts';
import type { MockServer } from '../../../../mock-server/mockServer.ts';
import { createMockServer } from '../../../../mock-server/mockServer.ts';
import { recordWorkout } from './testing.ts';
import { retryPendingWorkoutUploads, uploadWorkoutActivityOnce } from './workoutUpload.ts';

let server: MockServer;
const signIn = () => signInWithPassword('active-member@wexal.test', 'wexal-sample');

beforeEach(async () => {
  server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  await signIn();
  // Only the calories of a known workout are estimated.
  const workouts = new Map([['w', Workout.make({ id: 'w' })]]);
  appStore.replaceState({ ...appStore.getState(), workouts });
});

const waiting = () => selectFromStore((state) => [...(state.workoutActivities?.keys() ?? [])]);
const sentSets = () =>
  server.requests(endpoints.workoutSetActivity).map(({ body }) => (body as { id: string }).id);

test('uploadWorkoutActivityOnce sends only the missing parts after an error, and then removes the workout', async () => {
  recordWorkout();
  server.fail(endpoints.workoutActivityComplete, 408);
  await expect(uploadWorkoutActivityOnce('done')).rejects.toThrow('408');
  expect(waiting()).toEqual(['done']);

  await Promise.all([uploadWorkoutActivityOnce('done'), uploadWorkoutActivityOnce('done')]);
  expect(waiting()).toEqual([]);
  expect(server.requests(endpoints.workoutActivitySkeleton)).toHaveLength(1);
  expect(sentSets()).toEqual(['first', 'second']);
  expect(server.requests(endpoints.heartRates)).toHaveLength(1);
  expect(server.requests(endpoints.workoutActivityComplete)).toHaveLength(2);
});

test.each([
  { answer: 'an unknown workout', status: 404, stays: false },
  { answer: 'a bad request', status: 400, stays: false },
  { answer: 'no session', status: 401, stays: true },
  { answer: 'no permission', status: 403, stays: true },
  { answer: 'a timeout', status: 408, stays: true },
  { answer: 'too many requests', status: 429, stays: true },
  { answer: 'a failure', status: 500, stays: true },
])(
  'retryPendingWorkoutUploads after a response with $status ($answer) keeps the workout: $stays',
  async ({ status, stays }) => {
    recordWorkout();
    vi.useFakeTimers();
    server.fail(endpoints.workoutSetActivity, status, Infinity);
    const tried = retryPendingWorkoutUploads();
    await vi.runAllTimersAsync();
    await tried;
    expect(waiting()).toEqual(stays ? ['done'] : []);
  },
);

test.each(['404 page not found', ''])(
  'retryPendingWorkoutUploads keeps the workout if a gateway responds with "%s" instead of the server',
  async (content) => {
    recordWorkout();
    const file = { type: 'text/plain', content };
    server.reply(endpoints.workoutSetActivity, { status: 404, file });
    await retryPendingWorkoutUploads();
    expect(waiting()).toEqual(['done']);
  },
);

test('uploadWorkoutActivityOnce continues after parts that the server already has', async () => {
  recordWorkout();
  const parts = [
    endpoints.workoutActivitySkeleton,
    endpoints.workoutSetActivity,
    endpoints.heartRates,
    endpoints.workoutActivityHeartRateMeasurments,
    endpoints.workoutActivityComplete,
    endpoints.workoutActivityCalories,
  ];
  for (const part of parts) server.fail(part, 409, Infinity);
  await uploadWorkoutActivityOnce('done');
  expect(parts.map((part) => server.requests(part).length)).toEqual([1, 2, 1, 1, 1, 1]);
  expect(waiting()).toEqual([]);
});

test.each([
  ['average heart rate', endpoints.heartRates],
  ['measured heart rates', endpoints.workoutActivityHeartRateMeasurments],
  ['calories', endpoints.workoutActivityCalories],
])(
  'retryPendingWorkoutUploads completes a workout even if the server refuses its %s',
  async (_name, part) => {
    recordWorkout();
    server.fail(part, 400, Infinity);
    await retryPendingWorkoutUploads();
    expect(server.requests(endpoints.workoutActivityComplete)).toHaveLength(1);
    expect(waiting()).toEqual([]);
  },
);

test('uploadWorkoutActivityOnce sends all parts even if the storage of the phone does not respond', async () => {
  recordWorkout();
  vi.useFakeTimers();
  setFlushHandler(() => new Promise((resolve) => setTimeout(resolve, 15_000)));
  onTestFinished(() => setFlushHandler(async () => {}));
  void uploadWorkoutActivityOnce('done');
  await vi.advanceTimersByTimeAsync(20_000);
  expect(server.requests(endpoints.workoutActivityComplete)).toHaveLength(1);
});

test('retryPendingWorkoutUploads keeps the workout if the connection is lost during the upload', async () => {
  recordWorkout();
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValueOnce(true).mockReturnValue(false);
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  await retryPendingWorkoutUploads();
  expect(waiting()).toEqual(['done']);
});

test('uploadWorkoutActivityOnce removes a workout that was deleted on the server', async () => {
  recordWorkout();
  server.reply(endpoints.workoutActivityComplete, { body: { deletedAt: '2026-01-01T00:00:00Z' } });
  await uploadWorkoutActivityOnce('done');
  expect(waiting()).toEqual([]);
});

test('logOut uploads a finished workout, and keeps it for its member if the upload fails', async () => {
  recordWorkout();
  await logOut();
  expect(server.requests(endpoints.workoutActivityComplete)).toHaveLength(1);

  await signIn();
  recordWorkout();
  server.fail(endpoints.workoutActivityComplete, 429);
  await logOut();
  expect(waiting()).toEqual([]);
  await signIn();
  expect(waiting()).toEqual(['done']);
});

import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { logOut } from '#features/account/logOut.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { selectFromStore } from '#store/appStore.ts';
import { savesBy } from '#store/onDisk.ts';
import { fetchFrom } from '../../../../standin/fetchFrom.ts';
import type { LocalCloud } from '../../../../standin/localCloud.ts';
import { createLocalCloud } from '../../../../standin/localCloud.ts';
import { recordWorkout } from './testing.ts';
import { retryPendingWorkoutUploads, uploadWorkoutActivityOnce } from './workoutUpload.ts';

let cloud: LocalCloud;
const signIn = () => signInWithPassword('active-member@wexal.test', 'wexal-sample');

beforeEach(async () => {
  cloud = createLocalCloud();
  vi.stubGlobal('fetch', fetchFrom(cloud));
  await signIn();
});

const waiting = () => selectFromStore((state) => [...(state.workoutActivities?.keys() ?? [])]);
const sentSets = () =>
  cloud.requests(endpoints.workoutSetActivity).map(({ body }) => (body as { id: string }).id);

test('after an interruption only the missing parts are sent, and then the workout leaves the queue', async () => {
  recordWorkout();
  cloud.fail(endpoints.workoutActivityComplete, 408);
  await expect(uploadWorkoutActivityOnce('done')).rejects.toThrow('408');
  expect(waiting()).toEqual(['done']);

  await Promise.all([uploadWorkoutActivityOnce('done'), uploadWorkoutActivityOnce('done')]);
  expect(waiting()).toEqual([]);
  expect(cloud.requests(endpoints.workoutActivitySkeleton)).toHaveLength(1);
  expect(sentSets()).toEqual(['first', 'second']);
  expect(cloud.requests(endpoints.heartRates)).toHaveLength(1);
  expect(cloud.requests(endpoints.workoutActivityComplete)).toHaveLength(2);
});

test.each([
  { answer: 'an unknown workout', status: 404, stays: false },
  { answer: 'a bad request', status: 400, stays: false },
  { answer: 'no session', status: 401, stays: true },
  { answer: 'no right', status: 403, stays: true },
  { answer: 'too slow', status: 408, stays: true },
  { answer: 'too many requests', status: 429, stays: true },
  { answer: 'a failure', status: 500, stays: true },
])('a workout refused with $status ($answer) is kept: $stays', async ({ status, stays }) => {
  recordWorkout();
  vi.useFakeTimers();
  cloud.fail(endpoints.workoutSetActivity, status, Infinity);
  const tried = retryPendingWorkoutUploads();
  await vi.runAllTimersAsync();
  await tried;
  expect(waiting()).toEqual(stays ? ['done'] : []);
});

test('a disk that does not answer holds no part of a workout back', async () => {
  recordWorkout();
  vi.useFakeTimers();
  savesBy(() => new Promise((resolve) => setTimeout(resolve, 15_000)));
  onTestFinished(() => savesBy(async () => {}));
  void uploadWorkoutActivityOnce('done');
  await vi.advanceTimersByTimeAsync(20_000);
  expect(cloud.requests(endpoints.workoutActivityComplete)).toHaveLength(1);
});

test('a connection that is lost on the way costs no workout', async () => {
  recordWorkout();
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValueOnce(true).mockReturnValue(false);
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  await retryPendingWorkoutUploads();
  expect(waiting()).toEqual(['done']);
});

test('a workout that the server has deleted does not wait for ever', async () => {
  recordWorkout();
  cloud.reply(endpoints.workoutActivityComplete, { body: { deletedAt: '2026-01-01T00:00:00Z' } });
  await uploadWorkoutActivityOnce('done');
  expect(waiting()).toEqual([]);
});

test('the log-out sends a finished workout first; one that cannot be sent waits for its member', async () => {
  recordWorkout();
  await logOut();
  expect(cloud.requests(endpoints.workoutActivityComplete)).toHaveLength(1);

  await signIn();
  recordWorkout();
  cloud.fail(endpoints.workoutActivityComplete, 429);
  await logOut();
  expect(waiting()).toEqual([]);
  await signIn();
  expect(waiting()).toEqual(['done']);
});

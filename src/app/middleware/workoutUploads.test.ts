import { beforeEach, expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { logOut } from '#features/account/logOut.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import {
  finishWorkout,
  recordTestSet,
  recordWorkout,
  startTestWorkout,
} from '#features/player/upload/testing.ts';
import { retryPendingWorkoutUploads } from '#features/player/upload/workoutUpload.ts';
import { appStore, selectFromStore } from '#store/appStore.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import type { MockServer } from '../../../mock-server/mockServer.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { sendFollowUps } from './followUps.ts';
import {
  keepUploadingWorkouts,
  uploadPendingWorkouts,
  uploadRecordedPart,
} from './workoutUploads.ts';

let server: MockServer;
const signIn = () => signInWithPassword('active-member@wexal.test', 'wexal-sample');
const waiting = () => selectFromStore((state) => state.workoutActivities?.size);
const sentSets = () =>
  server.requests(endpoints.workoutSetActivity).map(({ body }) => (body as { id: string }).id);

beforeEach(async () => {
  server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  await signIn();
});

test('uploadRecordedPart sends each part of a workout when it is recorded', async () => {
  appStore.setEffects([uploadRecordedPart]);
  startTestWorkout();
  recordTestSet('first');
  recordTestSet('second');
  await expect.poll(sentSets).toEqual(['first', 'second']);
  expect(waiting()).toBe(1);
});

test('keepUploadingWorkouts sends a workout that ended just before the app closed', async () => {
  startTestWorkout();
  recordTestSet('first');
  finishWorkout();
  keepUploadingWorkouts();
  await expect.poll(waiting).toBe(0);
  expect(sentSets()).toEqual(['first']);
});

test.each([
  ['a workout is uploaded late', () => {}],
  [
    'the response to the upload was lost, and the next try is refused as a repetition',
    () => {
      server.lose(endpoints.workoutActivityComplete);
      server.fail(endpoints.workoutActivityComplete, 409);
    },
  ],
])('sendFollowUps updates cached statistics when %s', async (_what, prepare) => {
  appStore.setEffects([sendFollowUps]);
  const load = () =>
    apiRequest(endpoints.statistics, { params: { userId: 'active-member' }, cache: true });
  const total = () => selectFromStore((state) => state.statistics?.get('workouts')?.total);
  await load();
  const before = total()!;
  recordWorkout();
  prepare();
  await retryPendingWorkoutUploads();
  await retryPendingWorkoutUploads();
  await load();
  expect(total()).toBe(before + 1);
});

test('uploadPendingWorkouts sends pending workouts when the member signs in again', async () => {
  recordWorkout();
  server.fail(endpoints.workoutActivityComplete, 429);
  await logOut();
  appStore.setEffects([uploadPendingWorkouts]);
  await signIn();
  await expect.poll(() => server.requests(endpoints.workoutActivityComplete)).toHaveLength(2);
});

import { waitFor } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiPatch, apiRequest } from '#api/request/apiRequest.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { exportWorkouts } from '#features/devices/health/exportWorkouts.ts';
import { healthWorkoutOf } from '#features/devices/health/healthWorkout.ts';
import {
  newerSource,
  reconcileBodyMetrics,
} from '#features/devices/health/reconcileBodyMetrics.ts';
import { HeartRates, HeartRateValue } from '#models/activity/heartRate.ts';
import { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { fromDate } from '#models/kernel/dateTime.ts';
import { change } from '#models/kernel/record.ts';
import { appStore, selectFromStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { SAMPLE_PASSWORD } from '../../../mock-server/data/members/newMember.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { mockHealthStore } from '../../../mock-server/phone/healthStore.ts';
import { createMockHost } from '../../../mock-server/phone/mockHost.ts';
import { sendFollowUps } from './followUps.ts';
import { fillHealthStore, syncHealthStore } from './healthStore.ts';

const params = { userId: 'active-member' };
let server: ReturnType<typeof createMockServer>;
let store: ReturnType<typeof mockHealthStore>;
const methods = () => store.methods as Record<string, (args: never) => unknown>;

beforeEach(async () => {
  server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  store = mockHealthStore();
  vi.stubGlobal('wexalHost', createMockHost([store]));
  await signInWithPassword('active-member@wexal.test', SAMPLE_PASSWORD);
  await apiRequest(endpoints.userInfo);
  await apiRequest(endpoints.workoutSummaries, { params });
});

const ownWorkouts = () =>
  selectFromStore((state) => state.workoutHistories)!.filter(
    ({ activityType }) => activityType !== 'external',
  );

/**
 * Removes the latest workouts from the state, as if they hadn't been done yet. Returns a function
 * that restores them.
 */
function hideLatest(count: number): () => void {
  const all = appStore.getState().workoutHistories!;
  const ids = new Set(
    ownWorkouts()
      .slice(0, count)
      .map(({ id }) => id),
  );
  const show = (workoutHistories: readonly WorkoutHistory[]) =>
    appStore.replaceState({ ...appStore.getState(), workoutHistories });
  show(all.filter(({ id }) => !ids.has(id)));
  return () => show(all);
}

test('exportWorkouts saves each new workout once, the oldest first, and retries after a failure', async () => {
  await exportWorkouts();
  expect(store.workouts.size).toBe(0); // no permission yet
  store.allowWorkouts();
  const showAll = hideLatest(3);
  const [known] = ownWorkouts();
  await exportWorkouts();
  expect([...store.workouts.keys()]).toEqual([known!.id]);

  showAll();
  const [third, second, first] = ownWorkouts();
  const save = methods()['saveWorkout']!;
  const saved: string[] = [];
  let isRefusing = true;
  methods()['saveWorkout'] = (args: readonly [readonly [string]]) => {
    const [[id]] = args;
    if (id === second!.id && isRefusing) throw new Error('Busy');
    saved.push(id);
    return save(args as never);
  };
  await Promise.all([exportWorkouts(), exportWorkouts()]);
  expect(saved).toEqual([first!.id, third!.id]);
  isRefusing = false;
  server.fail(endpoints.workoutSummary, 400);
  await exportWorkouts();
  await exportWorkouts();
  expect(saved).toEqual([first!.id, third!.id, second!.id]);
});

test('syncHealthStore ignores a list of workouts that was loaded during an upload', async () => {
  store.allowWorkouts();
  appStore.setEffects([syncHealthStore]);
  const query = { skipHealthKitSync: true };
  const askForStatus = vi.fn<(args: never) => unknown>(methods()['checkAuthorizationStatus']);
  methods()['checkAuthorizationStatus'] = askForStatus;
  await apiRequest(endpoints.workoutSummaries, { params, query });
  await apiRequest(endpoints.workoutSummaries, { params });
  await waitFor(() => expect(store.workouts.size).toBe(1));
  expect(askForStatus).toHaveBeenCalledOnce();
});

test('exportWorkouts adds no earlier workout when the latest one is deleted', async () => {
  store.allowWorkouts();
  await exportWorkouts();
  const [latest] = ownWorkouts();
  expect([...store.workouts.keys()]).toEqual([latest!.id]);
  hideLatest(1);
  await exportWorkouts();
  expect(store.workouts.size).toBe(1);
});

test.each([
  { change: { endTime: undefined, totalDuration: 1_800 }, sent: { endTimeMillis: 1_800_000 } },
  { change: { workoutHeartRate: undefined }, sent: { heartRateSource: 'hrm' } },
  {
    change: {
      workoutHeartRate: HeartRates.make({
        workoutActivityId: 'lost-signal',
        avgHeartRate: 110,
        minHeartRate: 110,
        maxHeartRate: 110,
        workoutHeartRateValues: [110, 0].map((heartRate) =>
          HeartRateValue.make({ timestamp: fromDate(new Date(0)), heartRate }),
        ),
      }),
    },
    sent: { heartRateSamples: [{ beatsPerMinute: 110, timeMillis: 0 }] },
  },
  {
    change: {
      calories: [
        { algorithm: 'appleWatch', caloriesBurned: 90 },
        { algorithm: 'wexal', caloriesBurned: 312.5 },
      ],
    },
    sent: { calories: 313 },
  },
  {
    change: {
      isInProgram: true,
      programName: 'Strong',
      programWeek: 2,
      programDay: 3,
      programWorkoutsPerWeek: 4,
      workoutNumber: undefined,
    },
    sent: { title: 'Strong\nWorkout 7' },
  },
] as const)('healthWorkoutOf returns $sent', ({ change: changes, sent }) => {
  const history = change(ownWorkouts()[0]!, { utcTimestamp: fromDate(new Date(0)), ...changes });
  expect(healthWorkoutOf(WorkoutHistory.make(history))).toMatchObject(sent);
});

const earlier = fromDate(new Date('2025-01-01'));
const later = fromDate(new Date('2025-02-01'));
test.each([
  { measured: { value: 182, date: later }, known: 180, updatedAt: earlier, source: 'healthKit' },
  { measured: { value: 182, date: earlier }, known: 180, updatedAt: later, source: 'wexal' },
  { measured: { value: 180, date: later }, known: 180, updatedAt: earlier, source: undefined },
  { measured: { error: 'No' }, known: 180, updatedAt: earlier, source: undefined },
  { measured: undefined, known: 180, updatedAt: earlier, source: 'wexal' },
  {
    measured: { value: 182, date: earlier },
    known: undefined,
    updatedAt: later,
    source: 'healthKit',
  },
])(
  'newerSource compares $measured with $known and returns $source',
  ({ measured, known, updatedAt, source }) => {
    expect(newerSource(measured, known, updatedAt)).toBe(source);
  },
);

test('syncHealthStore copies a newer weight to the profile, even when the height cannot be read', async () => {
  store.measured.weight = [201, Date.now() + 60_000];
  methods()['fetchHeight'] = () => Promise.reject(new Error('Locked'));
  appStore.setEffects([sendFollowUps, syncHealthStore]);
  await apiRequest(endpoints.userInfo);
  await waitFor(() => expect(selectFromStore(selectSignedInMember)?.weightPounds).toBe(201));
  expect(server.requests(endpoints.user).map(({ body }) => body)).toEqual([{ weightPounds: 201 }]);
});

test('syncHealthStore replaces an older weight in the health store when the member changes it', async () => {
  store.measured.weight = [150, Date.now() - 60_000];
  appStore.setEffects([sendFollowUps, syncHealthStore]);
  await apiPatch(endpoints.user, { params, body: { weightPounds: 160 } });
  await apiRequest(endpoints.userInfo);
  await waitFor(() => expect(store.measured.weight?.[0]).toBe(160));
  expect(server.requests(endpoints.user)).toHaveLength(1);
});

test('reconcileBodyMetrics retries a weight until the server has accepted or rejected it', async () => {
  store.measured.weight = [201, Date.now() + 60_000];
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  await reconcileBodyMetrics();
  expect(server.requests(endpoints.user)).toEqual([]);
  vi.stubGlobal('fetch', mockFetch(server));
  server.fail(endpoints.user, 429, 1, 'patch');
  await reconcileBodyMetrics();
  server.fail(endpoints.user, 400, Infinity, 'patch');
  await Promise.all([reconcileBodyMetrics(), reconcileBodyMetrics()]);
  await reconcileBodyMetrics();
  expect(server.requests(endpoints.user)).toHaveLength(2);
});

test('fillHealthStore saves the latest workout, the height and the weight once', async () => {
  store.allowWorkouts();
  const saveWeight = vi.fn<(args: never) => unknown>(methods()['saveWeight']);
  methods()['saveWeight'] = saveWeight;
  appStore.setEffects([fillHealthStore]);
  storeActions().connectedToHealthApp(earlier);
  const { weightPounds, heightInches } = selectFromStore(selectSignedInMember)!;
  await waitFor(() => {
    expect(store.measured.weight?.[0]).toBe(Math.round(weightPounds!));
    expect(store.measured.height?.[0]).toBe(Math.round(heightInches!));
    expect(store.workouts.size).toBe(1);
  });
  store.measured.weight = [1, 0];
  await reconcileBodyMetrics();
  expect(saveWeight).toHaveBeenCalledOnce();
});

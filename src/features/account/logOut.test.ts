import { beforeEach, expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiPatch, apiRequest } from '#api/request/apiRequest.ts';
import { recordSet, recordWorkout, startWorkout } from '#features/player/upload/testing.ts';
import { pushClient } from '#host/push.ts';
import { OngoingWorkoutState } from '#models/activity/workoutActivity.ts';
import { minutes, now } from '#models/kernel/dateTime.ts';
import { after, appStore, selectFromStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { endSession } from '#store/session.ts';
import { fetchFrom } from '../../../standin/fetchFrom.ts';
import type { LocalCloud } from '../../../standin/localCloud.ts';
import { createLocalCloud } from '../../../standin/localCloud.ts';
import { logOut } from './logOut.ts';
import { signInWithPassword } from './signIn.ts';

let cloud: LocalCloud;

beforeEach(async () => {
  appStore.setEffects([after(['purge'], endSession)]);
  cloud = createLocalCloud();
  vi.stubGlobal('fetch', fetchFrom(cloud));
  await pushClient.login('active-member');
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
});

const isSignedIn = () => selectFromStore(selectSignedInMemberId) !== undefined;
const registrations = () => cloud.requests(endpoints.personalDevices);

test('logOut succeeds even if the push service never responds', async () => {
  vi.spyOn(pushClient, 'setTags').mockReturnValue(new Promise(() => {}));
  const clearShown = vi.spyOn(pushClient, 'clearShown').mockReturnValue(new Promise(() => {}));
  await logOut();
  expect(isSignedIn()).toBe(false);
  expect(clearShown).toHaveBeenCalled();
  expect(registrations()).toMatchObject([{ body: { loggedIn: false } }]);
});

test('logOut saves an interrupted workout first', async () => {
  startWorkout();
  recordSet('first');
  storeActions().saveOngoingWorkoutState(
    OngoingWorkoutState.make({
      workoutActivityId: 'done',
      lastShownDateTime: now(),
      totalDurationBySession: new Map([[now(), minutes(5)]]),
      restDuration: minutes(1),
      loadingDuration: minutes(0),
      position: minutes(5),
    }),
  );
  await logOut();
  expect(cloud.requests(endpoints.workoutActivityComplete)).toMatchObject([
    { body: { totalDuration: 240, totalSets: 1 } },
  ]);
});

test('logOut doesn’t wait for a slow server, and retries later with the token of the old session', async () => {
  cloud.slow(endpoints.personalDevices, 60_000, 1);
  vi.useFakeTimers();
  const loggedOut = logOut();
  await vi.advanceTimersByTimeAsync(5_000);
  await loggedOut;
  expect(isSignedIn()).toBe(false);
  await vi.advanceTimersByTimeAsync(1_000);
  expect(registrations()).toHaveLength(2);
  const [, late] = registrations();
  expect(late).toMatchObject({ params: { userId: 'active-member' }, body: { loggedIn: false } });
  expect(late!.headers.get('Authorization')).toMatch(/^Bearer ./);
});

test('logOut sends the log-out with a new token, and retries it, when the connection is lost', async () => {
  const { devices } = cloud.world.members.get('active-member')!;
  const device = await pushClient.subscriptionId();
  devices.clear();
  vi.useFakeTimers({ now: Date.now() + 7_200_000 }); // the session token has expired
  cloud.hang(endpoints.token);
  cloud.hang(endpoints.personalDevices);
  const loggedOut = logOut();
  await vi.advanceTimersByTimeAsync(5_000);
  await loggedOut;
  expect(isSignedIn()).toBe(false);
  expect([...devices.keys()]).toEqual([]);
  await vi.advanceTimersByTimeAsync(120_000);
  expect([...devices.keys()]).toEqual([device]);
  expect(registrations()).toHaveLength(2);
});

test('logOut cancels other pending requests, so that its own aren’t delayed', async () => {
  const send = fetchFrom(cloud);
  const order: string[] = [];
  vi.stubGlobal('fetch', async (address: string, init: RequestInit) => {
    order.push(new URL(address).pathname.replace(/.*\//, ''));
    if (!address.endsWith('/goals')) return send(address, init);
    await new Promise((resolve) => init.signal!.addEventListener('abort', resolve));
    order.push('stopped');
    throw new Error('stopped');
  });
  void apiRequest(endpoints.goals);
  await expect.poll(() => order).toEqual(['goals']);
  await logOut();
  const device = await pushClient.subscriptionId();
  expect(order.filter((one) => one !== device)).toEqual(['goals', 'stopped', 'personal-devices']);
});

test('logOut still saves changes and sends workouts while the token is being renewed', async () => {
  cloud.expireTokens();
  cloud.slow(endpoints.token, 100, 1);
  const params = { userId: 'active-member' };
  const saving = apiPatch(endpoints.user, { params, body: { location: 'Oslo' } });
  await expect.poll(() => cloud.requests(endpoints.token)).toHaveLength(2);
  recordWorkout();
  await logOut();
  expect((await saving).statusCode).toBe(200);
  expect(cloud.requests(endpoints.workoutActivityComplete)).toHaveLength(1);
});

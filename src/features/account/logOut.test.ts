/*
 * Checks that logging out ends the session within a bounded time, whatever the push service or the
 * server does, and that the device's registration is still turned off. Each test begins with an
 * active member signed in against a new mock server, whose recorded requests and stored devices
 * show what was sent. Where fake timers are used, they are installed after that sign-in and moved
 * forward by 5 seconds, the limit on each wait in `logOut`, before the result is awaited. Time
 * moved after that lets the late retry run.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiPatch, apiRequest } from '#api/request/apiRequest.ts';
import { recordTestSet, recordWorkout, startTestWorkout } from '#features/player/upload/testing.ts';
import { pushClient } from '#host/push.ts';
import { OngoingWorkoutState } from '#models/activity/workoutActivity.ts';
import { minutes, now } from '#models/kernel/dateTime.ts';
import { after, appStore, selectFromStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { endSession } from '#store/session.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import type { MockServer } from '../../../mock-server/mockServer.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { logOut } from './logOut.ts';
import { signInWithPassword } from './signIn.ts';

let server: MockServer;

beforeEach(async () => {
  // Ties `endSession` to the `purge` action that `logOut` dispatches, so that the purge also ends
  // the session here.
  appStore.setEffects([after(['purge'], endSession)]);
  server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  await pushClient.login('active-member');
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
});

const isSignedIn = () => selectFromStore(selectSignedInMemberId) !== undefined;
const registrations = () => server.requests(endpoints.personalDevices);

test('logOut succeeds even if the push service never responds', async () => {
  // This promise never settles, so the test would time out if `logOut` waited for it without a
  // limit.
  vi.spyOn(pushClient, 'setTags').mockReturnValue(new Promise(() => {}));
  const clearShown = vi.spyOn(pushClient, 'clearShown').mockReturnValue(new Promise(() => {}));
  await logOut();
  expect(isSignedIn()).toBe(false);
  expect(clearShown).toHaveBeenCalled();
  // For arrays `toMatchObject` compares the length too, so this also proves that the log-out was
  // sent exactly once.
  expect(registrations()).toMatchObject([{ body: { loggedIn: false } }]);
});

test('logOut saves an interrupted workout first', async () => {
  startTestWorkout();
  recordTestSet('first');
  // The expected `totalDuration` of 240 fits these numbers: 5 minutes in the session less 1 minute
  // of rest and 0 of loading leaves 4 minutes, or 240 seconds.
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
  expect(server.requests(endpoints.workoutActivityComplete)).toMatchObject([
    { body: { totalDuration: 240, totalSets: 1 } },
  ]);
});

test('logOut doesn’t wait for a slow server, and retries later with the token of the old session', async () => {
  // The answer takes 60 seconds, far more than the 5 that `logOut` waits, so `freeDevice` returns
  // 'late'.
  server.slow(endpoints.personalDevices, 60_000, 1);
  vi.useFakeTimers();
  const loggedOut = logOut();
  await vi.advanceTimersByTimeAsync(5_000);
  await loggedOut;
  expect(isSignedIn()).toBe(false);
  await vi.advanceTimersByTimeAsync(1_000);
  // The first request is the one that was too slow, and the second comes from
  // `endPushRegistrationLate`.
  expect(registrations()).toHaveLength(2);
  const [, late] = registrations();
  expect(late).toMatchObject({ params: { userId: 'active-member' }, body: { loggedIn: false } });
  // The purge has removed the tokens from the store by now. The header can still be filled because
  // `logOut` reads `secureStorage` before the purge and passes it on.
  expect(late!.headers.get('Authorization')).toMatch(/^Bearer ./);
});

test('logOut sends the log-out with a new token, and retries it, when the connection is lost', async () => {
  const { devices } = server.db.members.get('active-member')!;
  const device = await pushClient.subscriptionId();
  // With the devices emptied, a key that appears later must come from the log-out request.
  devices.clear();
  vi.useFakeTimers({ now: Date.now() + 7_200_000 }); // the session token has expired
  server.hang(endpoints.token);
  server.hang(endpoints.personalDevices);
  const loggedOut = logOut();
  await vi.advanceTimersByTimeAsync(5_000);
  await loggedOut;
  expect(isSignedIn()).toBe(false);
  // Still empty: the member is signed out on the phone, but the server hasn't processed the
  // log-out yet.
  expect([...devices.keys()]).toEqual([]);
  // Two minutes leave room for the hanging requests to be given up and sent again.
  await vi.advanceTimersByTimeAsync(120_000);
  expect([...devices.keys()]).toEqual([device]);
  expect(registrations()).toHaveLength(2);
});

test('logOut leaves notifications on when the member signs in again before the server responds', async () => {
  // The first log-out request gets no answer and the retry is slow, so that retry is still under
  // way when the member signs in again.
  server.hang(endpoints.personalDevices);
  server.slow(endpoints.personalDevices, 10_000, 1);
  vi.useFakeTimers();
  const loggedOut = logOut();
  await vi.advanceTimersByTimeAsync(5_000);
  await loggedOut;
  await vi.advanceTimersByTimeAsync(1_000);
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  expect(registrations()).toHaveLength(2);
  await vi.advanceTimersByTimeAsync(10_000);
  // The order matters: if the late log-out were the last to arrive, it would turn off the
  // notifications of the new session.
  expect(registrations().at(-1)).toMatchObject({ body: { loggedIn: true } });
});

test('logOut cancels other pending requests, so that its own aren’t delayed', async () => {
  const send = mockFetch(server);
  const order: string[] = [];
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    order.push(new URL(url).pathname.replace(/.*\//, ''));
    if (!url.endsWith('/goals')) return send(url, init);
    // Keeps the request for the goals open until its signal is aborted, so 'stopped' can appear in
    // the list only if `logOut` cancels it.
    await new Promise((resolve) => init.signal!.addEventListener('abort', resolve));
    order.push('stopped');
    throw new Error('stopped');
  });
  void apiRequest(endpoints.goals);
  // The request must have reached `fetch` before the log-out starts, or there would be nothing to
  // cancel.
  await expect.poll(() => order).toEqual(['goals']);
  await logOut();
  const device = await pushClient.subscriptionId();
  // Paths that end with the device's ID are left out, because that ID isn't a fixed name to
  // compare with.
  expect(order.filter((one) => one !== device)).toEqual(['goals', 'stopped', 'personal-devices']);
});

test('logOut still saves changes and sends workouts while the token is being renewed', async () => {
  server.expireTokens();
  server.slow(endpoints.token, 100, 1);
  const params = { userId: 'active-member' };
  const saving = apiPatch(endpoints.user, { params, body: { location: 'Oslo' } });
  // The sign-in in `beforeEach` made the first token request, so the second one is the renewal.
  // The log-out then starts while the renewal is still running.
  await expect.poll(() => server.requests(endpoints.token)).toHaveLength(2);
  recordWorkout();
  await logOut();
  // `abortReads` must not touch this request: it's a change, and would be lost.
  expect((await saving).statusCode).toBe(200);
  expect(server.requests(endpoints.workoutActivityComplete)).toHaveLength(1);
});

/*
 * Tests the player page as a member uses it, against a mock server and, for heart rates, a mock
 * phone host. `openWorkout` brings the page to a running workout by faking the metadata and events
 * of the video, and `exercise` moves the clock forward. The tests then leave the page, end the
 * video or emit device events, and check the pages, the store and the requests that were sent.
 */
import { act, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { connectToHrmDevice } from '#features/devices/heartRate/monitors.ts';
import { notificationTapped } from '#features/notifications/taps.ts';
import * as versionCheck from '#features/update/versionCheck.ts';
import { currentStack, setStack } from '#navigation/currentStack.ts';
import { goTo } from '#navigation/navigator.ts';
import { pageAt } from '#navigation/pages.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { ON_THE_GO_WORKOUT } from '../../../../mock-server/data/catalogue/workouts.ts';
import { createMockServer } from '../../../../mock-server/mockServer.ts';
import { mockHeartRateMonitor } from '../../../../mock-server/phone/heartRateMonitor.ts';
import { createMockHost } from '../../../../mock-server/phone/mockHost.ts';
import { watch as playedWatch } from '../../../../mock-server/phone/watch.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

const workout = createMockServer().db.catalogue.workouts.find(({ id }) => id === 'push-day')!;

async function openWorkout() {
  const app = await renderScreen('mobilePlayer', { extra: { workout } }, { as: 'active-member' });
  const video = await waitFor(() => {
    const found = document.querySelector<HTMLVideoElement>('video[src]');
    expect(found).not.toBeNull();
    return found!;
  });
  // The test environment doesn't load media, so the element gets its duration and size here. They
  // must be set before `loadedmetadata`, when listeners may read them.
  Object.defineProperties(video, {
    duration: { value: 1_500 },
    videoWidth: { value: 1080 },
    videoHeight: { value: 1920 },
  });
  const happens = (name: string) => act(() => void video.dispatchEvent(new Event(name)));
  happens('loadedmetadata');
  happens('canplay');
  return {
    ...app,
    happens,
    /** Simulates five minutes of exercise. */
    exercise() {
      // 30 steps of 10 seconds make 300 seconds, the `totalDuration` that the tests expect. The
      // event after each step lets the player notice the new time.
      for (let index = 0; index < 300; index += 10) {
        vi.setSystemTime(Date.now() + 10_000);
        happens('canplay');
      }
    },
  };
}

/**
 * The store has an ongoing activity from the start of a workout until it is saved or discarded.
 */
const isRunning = () => selectFromStore((state) => state.ongoingWorkoutActivityId) !== undefined;

test('MobilePlayerScreen closes without a confirmation right after the start', async () => {
  const app = await openWorkout();
  expect(isRunning()).toBe(true);
  act(app.back);
  await app.seePage('notFound');
  await waitFor(() => expect(isRunning()).toBe(false));
});

test('MobilePlayerScreen moves out with the last image of the video, not as if it were paused', async () => {
  const app = await openWorkout();
  const video = document.querySelector('video')!;
  // Kept in a variable, because the page is examined after the member has left it.
  const player = video.closest('main')!;
  expect(player).not.toHaveTextContent('Rest');
  act(app.back);
  await app.seePage('notFound');
  expect(video.paused).toBe(true);
  // The video is still in the old page, so its last image stays visible during the animation.
  expect(player).toContainElement(video);
  expect(player).not.toHaveTextContent('Rest');
});

test('MobilePlayerScreen lets the member resume or save the workout when they leave', async () => {
  // Only the clock is faked. Real timeouts continue to run, which `waitFor` needs for its polling.
  vi.useFakeTimers({ toFake: ['Date', 'performance'] });
  const app = await openWorkout();
  app.exercise();
  act(app.back);
  await app.tap('Resume');
  await app.dontSee('Do you want to save this workout?');
  expect(isRunning()).toBe(true);
  // Leaves a second time, because “Resume” only closed the confirmation.
  act(app.back);
  await app.tap('Yes');
  await app.seePage('workoutFeedback');
  const [sent] = app.server.requests(endpoints.workoutActivityComplete);
  expect(sent!.body).toMatchObject({ discarded: false, totalDuration: 300 });
  await waitFor(() => expect(isRunning()).toBe(false));
});

test.each([
  ['streakReminderNotification', undefined],
  ['createCustomWorkoutNotification', 'Name Your Workout'],
])('MobilePlayerScreen offers to resume the workout after a %s', async (type, dialog) => {
  vi.useFakeTimers({ toFake: ['Date', 'performance'] });
  // Home offers it, too, but only once after the start.
  vi.spyOn(versionCheck, 'waitForVersionCheck').mockReturnValue(new Promise(() => {}));
  const app = await openWorkout();
  app.exercise();
  const { pages, tabs } = currentStack();
  // Replaces the lowest page with Home and keeps those above it, so the player stays open when the
  // notification is tapped.
  act(() => setStack({ pages: [pageAt('/app'), ...pages.slice(1)], tabs }));
  act(() => notificationTapped({ type }));
  // The second notification opens a dialog of its own, which has to be closed before the offer
  // appears.
  if (dialog !== undefined) {
    await app.see(dialog);
    act(app.back);
  }
  await app.see('Resume Workout');
  expect(isRunning()).toBe(true);
  await app.tap('Save');
  await waitFor(() => expect(isRunning()).toBe(false));
});

test('MobilePlayerScreen continues to play during a maintenance warning', async () => {
  const app = await openWorkout();
  act(() => storeActions().updateFeatureFlag({ flag: 'server_maintenance_upcoming', isOn: true }));
  await app.see('System maintenance starts soon');
  expect(document.querySelector('video')!.paused).toBe(false);
});

test('MobilePlayerScreen closes the confirmation when the workout ends', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'performance'] });
  const app = await openWorkout();
  app.exercise();
  act(app.back);
  await app.see('Do you want to save this workout?');
  // The video ends while the confirmation is still open.
  app.happens('ended');
  await app.dontSee('Do you want to save this workout?');
  await app.seePage('workoutFeedback');
});

test('MobilePlayerScreen uploads the heart rates even if the monitor was disconnected', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'performance'] });
  const monitor = mockHeartRateMonitor();
  vi.stubGlobal('wexalHost', createMockHost([monitor]));
  const app = await openWorkout();
  await connectToHrmDevice({ id: 'chest-strap', name: 'Pulse Strap 9' });
  // The connection is lost before the exercise, so the rates must survive until the upload. The
  // average of 110 and 130 is 120.
  act(() => {
    monitor.emit(['onNewHeartRate', 110]);
    monitor.emit(['onNewHeartRate', 130]);
    monitor.emit(['lostConnection']);
  });
  await app.see('Pulse Strap 9: Connection interrupted');
  app.exercise();
  act(app.back);
  await app.tap('Yes');
  await app.seePage('workoutFeedback');
  const [sent] = app.server.requests(endpoints.heartRates);
  expect(sent!.body).toMatchObject({ minHeartRate: 110, avgHeartRate: 120, maxHeartRate: 130 });
});

test('MobilePlayerScreen shows the workout on the watch, which can pause it and sends its measurements', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'performance'] });
  const watch = playedWatch();
  vi.stubGlobal('wexalHost', createMockHost(watch.channels));
  const app = await openWorkout();
  act(() => {
    // The test needs both the feature flag and the member's setting. They are turned on after the
    // workout has started, so the mirror joins a running player.
    storeActions().setFeatureFlagOverrides(new Map([['mobile_hrm_and_aw', true]]));
    storeActions().setAppleWatchEnabled(true);
  });
  const isShown = () => waitFor(() => expect(watch.shown['workout']).toBe(workout.title));
  await isShown();
  expect(watch.shown['progress']).not.toHaveLength(0);
  // The shown state is a pair whose second item lists the flags. The flag at index 1 tells whether
  // the workout is paused.
  const isPaused = () => (watch.shown['state'] as [number, readonly boolean[]])[1][1];
  act(() => watch.emit('pause'));
  expect(isPaused()).toBe(true);
  await app.see('Apple Watch'); // the source of the heart rate
  act(() => watch.emit('resume'));
  expect(isPaused()).toBe(false);
  act(() => watch.comeIntoReach(false));
  await app.see('Apple Watch: Connection interrupted');
  // Without this, the title from before the interruption would satisfy `isShown` at once, even if
  // nothing were sent again.
  delete watch.shown['workout'];
  act(() => watch.comeIntoReach(true));
  await isShown();
  app.exercise();
  act(app.back);
  await app.tap('Yes');
  await app.seePage('workoutFeedback');
  // The progress bar and the movement are emptied when the workout ends.
  expect(watch.shown).toMatchObject({ progress: [], movement: '' });
  // The phone's summary has reached the watch, with the 300 seconds of exercise as its duration.
  expect(watch.shown['summary']).toContain(300);
  const [sent] = app.server.requests(endpoints.heartRates);
  expect(sent!.body).toMatchObject({ minHeartRate: 90, avgHeartRate: 120, maxHeartRate: 150 });
});

test('WorkoutDetailsScreen allows the video in the tap on “Start Workout”, and returns to a paused workout', async () => {
  const touched = vi.spyOn(HTMLMediaElement.prototype, 'load');
  const values = { workoutId: ON_THE_GO_WORKOUT }; // can be done without a trainer
  const app = await renderScreen('workoutDetails', values, { as: 'active-member' });
  await app.tap('Start Workout');
  const player = await app.seePage('mobilePlayer');
  // `mock.contexts` holds the `this` of each call, so this checks that `load` was called on the
  // very element that the player page shows.
  await waitFor(() => expect(touched.mock.contexts).toContain(document.querySelector('video')));

  act(() => goTo('workoutDetails', values));
  await app.tap('Start Workout');
  // `toBe` compares identity: the second tap must bring back the same page element, not a new
  // player.
  expect(await app.seePage('mobilePlayer')).toBe(player);
});

/*
 * Runs the camera page on a mock phone and checks what the member sees while a trainer controls
 * it. The helper replaces handleTrainerCommands with a spy and takes from it the camera object
 * that the page's session hands over, so each test can give the trainer's commands directly. The
 * session must have registered that object before a test can use it, which is why the helper waits
 * for the spy. The tests then mix commands, the back button and notifications to check when the
 * page asks, closes or offers a way back.
 */
import { act } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import * as home from '#features/home/homeData.ts';
import { notificationTapped } from '#features/notifications/taps.ts';
import type { FilmingCamera } from '#features/trainerLink/filmingCamera.ts';
import * as follow from '#features/trainerLink/handleTrainerCommands.ts';
import * as permissions from '#host/permissions.ts';
import { storeActions } from '#store/appStore.ts';
import { mockFormCamera } from '../../../mock-server/phone/formCamera.ts';
import { createMockHost } from '../../../mock-server/phone/mockHost.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/** Opens the camera page on a linked phone. Returns the camera that the trainer controls. */
async function openCamera() {
  const host = createMockHost(mockFormCamera(['side']).channels);
  const call = vi.spyOn(host, 'call');
  vi.stubGlobal('wexalHost', host);
  // Without a granted permission, the session would leave the page before it registers a camera.
  vi.spyOn(permissions, 'requestPermissionStatus').mockResolvedValue('granted');
  const followTrainer = vi.spyOn(follow, 'handleTrainerCommands').mockReturnValue(() => {});
  // If the terms weren't accepted, the page would replace itself with the consent page. The flag
  // lets the session ask the phone for a time lapse when a workout starts.
  const prepare = () => {
    storeActions().acceptTermsAndConditionsForCV(true);
    storeActions().setFeatureFlagOverrides(new Map([['mobile_timelapse_recording', true]]));
  };
  const app = await renderScreen('cvCamera', {}, { as: 'active-member', prepare });
  // The page starts its session asynchronously, and mock.calls is empty until the session has
  // registered its camera.
  await expect.poll(() => followTrainer).toHaveBeenCalled();
  const camera = followTrainer.mock.calls[0]![0] as FilmingCamera;
  await camera.linkChanged('connected');
  return { app, camera, phoneCalls: () => call.mock.calls.map(([, method]) => method) };
}

test('CvCameraScreen asks for confirmation before the member leaves during a recording', async () => {
  const { app, camera, phoneCalls } = await openCamera();
  await camera.startRecording();
  await app.see('Rec');
  app.back();
  await app.see('Exit Lumero?');
  // The second step back closes the dialog and not the page, so the recording goes on.
  app.back();
  await app.dontSee('Exit Lumero?');
  await app.seePage('cvCamera');
  app.back();
  await app.see('Exit Lumero?');
  // The end of the recording must close the open confirmation by itself, without a tap.
  await camera.stopRecording();
  await app.dontSee('Exit Lumero?');
  await camera.startRecording();
  await app.see('Rec');
  app.back();
  await app.tap('Exit');
  await app.seePage('notFound');
  await expect.poll(phoneCalls).toContain('onCameraScreenStop');
  // A deliberate exit isn't an interruption, so no way back is offered.
  await app.dontSee('Recording Interrupted');
});

test('CvCameraScreen closes without a question after the workout, before the recording has ended', async () => {
  const { app, camera } = await openCamera();
  await camera.startRecording();
  // No stopRecording comes before this, so the end of the workout alone must switch the question
  // off.
  await camera.stopWorkout();
  await app.see('Great workout!');
  app.back();
  await app.seePage('notFound');
});

test('a notification that closes the camera during a recording offers the way back', async () => {
  const { app, camera } = await openCamera();
  await camera.startRecording();
  await app.see('Rec');
  act(() => notificationTapped({ type: 'createCustomWorkoutNotification' }));
  await app.see('Name Your Workout');
  act(app.back);
  await app.tap('Return to Camera');
  await app.seePage('cvCamera');
  act(() => notificationTapped({ type: 'streakReminderNotification' }));
  await app.seePage('app');
  await app.dontSee('Recording Interrupted'); // the camera that was opened again hasn't recorded yet
});

test('CvCameraScreen offers to save the time lapse after the workout', async () => {
  const { app, camera, phoneCalls } = await openCamera();
  await camera.startWorkout({ workoutName: 'Push Day' });
  await camera.stopWorkout();
  await app.tap('Cancel');
  await app.see('Great workout!');
  expect(phoneCalls()).not.toContain('saveTimeLapseRecording');
  // Marks the workout as no longer over, which takes the member from the closing view back to the
  // camera.
  await camera.prepare();
  await camera.startWorkout({ workoutName: 'Pull Day' });
  await camera.stopWorkout();
  await camera.prepare(); // the next workout can start while the dialog is open
  await app.tap('Yes');
  await expect.poll(() => phoneCalls()).toContain('saveTimeLapseRecording');
  await app.dontSee('Great workout!');
  await camera.stopWorkout();
  // Closing the page after a finished workout must load the home data once, because the session
  // does so when its signal is aborted.
  const reloadHome = vi.spyOn(home, 'loadHomeData').mockResolvedValue([]);
  await app.tap('Close');
  await expect.poll(() => reloadHome).toHaveBeenCalledOnce();
});

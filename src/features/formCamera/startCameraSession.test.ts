/*
 * Runs camera sessions against a mock phone and checks which host methods are called, and in what
 * order. The phone helper installs the mock as the global host and returns a reader of the
 * recorded method names, while leaveApp plays the member who leaves the app or returns. Permission
 * is stubbed, so the tests control when it is granted and what happens meanwhile.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { formCamera, subscribeToPoses } from '#host/formCamera.ts';
import * as permissions from '#host/permissions.ts';
import type { Pose } from '#models/devices/pose.ts';
import { mockFormCamera as playedCamera } from '../../../mock-server/phone/formCamera.ts';
import { createMockHost } from '../../../mock-server/phone/mockHost.ts';
import { startCameraSession } from './startCameraSession.ts';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

const size = { imageWidth: 720, imageHeight: 1280 };

/**
 * Call this before the session starts, because it replaces the global host. The returned function
 * reads the spy afresh, so it can be polled.
 */
function phone() {
  const host = createMockHost(playedCamera(['front']).channels);
  const call = vi.spyOn(host, 'call');
  vi.stubGlobal('wexalHost', host);
  return () => call.mock.calls.map(([, method]) => method);
}

const leaveApp = (isGone: boolean) => {
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(isGone);
  document.dispatchEvent(new Event('visibilitychange'));
};

test('startCameraSession pauses the camera in the background, and stops it when the signal is aborted', async () => {
  const phoneCalls = phone();
  const controller = new AbortController();
  vi.spyOn(permissions, 'requestPermissionStatus').mockResolvedValue('granted');
  const poses: Pose[] = [];
  const stopListening = subscribeToPoses((pose) => poses.push(pose));
  expect(await startCameraSession(size, controller.signal)).toBe(true);
  await expect.poll(() => poses.length).toBeGreaterThan(0);
  leaveApp(true);
  leaveApp(false);
  controller.abort();
  await expect.poll(() => phoneCalls().at(-1)).toBe('onCameraScreenStop');
  // The session has stopped following the app by now, so this must not add a second pause to the
  // list below.
  leaveApp(true);
  stopListening();
  expect(phoneCalls()).toEqual([
    'onCameraScreenStart',
    'onCameraScreenResume',
    'onCameraScreenPause',
    'onCameraScreenResume',
    'stopInternalPreview',
    'onCameraScreenStop',
  ]);
});

test('startCameraSession stops the camera if the signal is aborted during the start', async () => {
  const phoneCalls = phone();
  const early = new AbortController();
  // The signal is aborted while permission is being requested, so the phone must not get a single
  // call.
  const ask = vi.spyOn(permissions, 'requestPermissionStatus').mockImplementation(async () => {
    early.abort();
    return 'granted';
  });
  expect(await startCameraSession(size, early.signal)).toBe(false);
  expect(phoneCalls()).toEqual([]);

  const late = new AbortController();
  ask.mockResolvedValue('granted');
  // Here the abort comes after the start was requested but before it has resolved. The stub
  // replaces the host call, so only the two calls of the stop are recorded.
  vi.spyOn(formCamera, 'onCameraScreenStart').mockImplementation(async () => {
    await Promise.resolve();
    late.abort();
    return true;
  });
  expect(await startCameraSession(size, late.signal)).toBe(false);
  await expect.poll(() => phoneCalls()).toEqual(['stopInternalPreview', 'onCameraScreenStop']);
});

test('startCameraSession starts the camera again if the phone never responds to the stop', async () => {
  vi.useFakeTimers();
  const phoneCalls = phone();
  const starts = () => phoneCalls().filter((method) => method === 'onCameraScreenStart').length;
  vi.spyOn(permissions, 'requestPermissionStatus').mockResolvedValue('granted');
  const first = new AbortController();
  expect(await startCameraSession(size, first.signal)).toBe(true);
  // This stop never settles, so the next session can go on only through the time limit.
  vi.spyOn(formCamera, 'onCameraScreenStop').mockReturnValueOnce(new Promise(() => {}));
  first.abort();
  const second = new AbortController();
  const isWatching = startCameraSession(size, second.signal);
  // After 1 s the second session still waits, and one start is counted. Another 10 s take the
  // clock to 11 s, past the limit of 5 s, and the second start follows.
  await vi.advanceTimersByTimeAsync(1_000);
  expect(starts()).toBe(1);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(starts()).toBe(2);
  expect(await isWatching).toBe(true);
  second.abort();
});

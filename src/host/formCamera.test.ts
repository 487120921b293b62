/*
 * Replaces the global wexalHost with a stub, and checks how the camera's events are parsed and
 * which failed calls reach the caller. Event tests send their events through listen, while the
 * last test makes each call reject.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { previewInfoOf } from '../../mock-server/phone/poses.ts';
import type { NativeHost } from './channel.ts';
import { formCamera, subscribeToPreviewInfo, subscribeToRecordingStatus } from './formCamera.ts';

afterEach(() => vi.unstubAllGlobals());

/**
 * Delivers the events during the subscription itself, so a test can check the results right after
 * subscribing.
 */
function phoneThatSends(...events: readonly unknown[]) {
  const listen: NativeHost['listen'] = (_channel, listener) => {
    events.forEach(listener);
    return () => {};
  };
  vi.stubGlobal('wexalHost', { listen });
}

test('subscribeToPreviewInfo reports an invalid event, and passes on the next one', () => {
  const report = vi.fn<(error: unknown) => void>();
  vi.stubGlobal('reportError', report);
  const info = previewInfoOf('side');
  // The first event fails in JSON.parse. The second parses, but lacks the angle, because
  // JSON.stringify omits undefined properties.
  phoneThatSends(
    'no JSON',
    JSON.stringify({ ...info, horizontalAngle: undefined }),
    JSON.stringify(info),
  );
  const received = vi.fn<(event: unknown) => void>();
  subscribeToPreviewInfo(received);
  expect(received.mock.calls).toEqual([[info]]);
  expect(report).toHaveBeenCalledTimes(2);
  expect(String(report.mock.calls[1])).toMatch(/CameraPreviewInfo.*horizontalAngle/s);
});

test('subscribeToRecordingStatus ignores upper and lower case', () => {
  // The empty text and the unknown name both become idle.
  phoneThatSends('INPROGRESS', 'Failed', 'completed', '', 'paused');
  const statuses: string[] = [];
  subscribeToRecordingStatus((status) => statuses.push(status));
  expect(statuses).toEqual(['inProgress', 'failed', 'completed', 'idle', 'idle']);
});

test('formCamera catches errors of the phone, except when a recording starts', async () => {
  vi.stubGlobal('wexalHost', { call: () => Promise.reject(new Error('The camera is taken')) });
  expect(await formCamera.onCameraScreenStart({ imageWidth: 720, imageHeight: 1280 })).toBe(false);
  expect(await formCamera.onWorkoutStop()).toBe(false);
  expect(await formCamera.startInternalPreview()).toBeUndefined();
  expect(await formCamera.takePhoto()).toBeUndefined();
  await formCamera.onDeleteMediaRequested();
  // Starting a recording passes the error on, while the calls above turn it into false, undefined
  // or nothing.
  await expect(formCamera.onStartRecording()).rejects.toThrow('taken');
});

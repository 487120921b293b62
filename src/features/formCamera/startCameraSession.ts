import { requestPermission } from '#design/layer/requestPermission.ts';
import type { PictureSize } from '#host/formCamera.ts';
import { formCamera } from '#host/formCamera.ts';
import { appLifecycle, subscribeToAppLifecycle } from '#host/lifecycle.ts';
import { withTimeout } from '#host/timeouts.ts';
import { keepScreenAwake } from '#host/wakeLock.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';

/** Maximum wait in milliseconds for the phone to stop the camera. */
const STOP_LIMIT_MS = 5_000;

const followMember = () =>
  appLifecycle() === 'resumed'
    ? formCamera.onCameraScreenResume()
    : formCamera.onCameraScreenPause();

/**
 * Resolves when the previous session has stopped the camera. The next one waits for this, because
 * its camera would be stopped, too.
 */
let stopping: Promise<unknown> = Promise.resolve();

/**
 * Requests permission, and starts the camera until the signal is aborted. Returns false without
 * permission, or if the signal has already been aborted.
 *
 *     const isWatching = await startCameraSession({ imageWidth: 720, imageHeight: 1280 }, signal);
 *     const texture = isWatching ? await formCamera.startInternalPreview() : undefined;
 */
export async function startCameraSession(size: PictureSize, signal: AbortSignal): Promise<boolean> {
  const allowSleep = keepScreenAwake();
  signal.addEventListener('abort', allowSleep);
  if (!(await requestPermission('camera', signal))) return false;
  await stopping;
  if (signal.aborted) return false;
  const starting = formCamera.onCameraScreenStart(size);
  const stopFollowing = subscribeToAppLifecycle(() => void followMember());
  const stop = async () => {
    await starting; // otherwise, the camera could start after it was stopped
    await formCamera.stopInternalPreview().catch(() => {});
    await formCamera.onCameraScreenStop();
  };
  signal.addEventListener('abort', () => {
    stopFollowing();
    stopping = withTimeout(stop(), STOP_LIMIT_MS, 'The phone does not stop the camera').catch(
      reportCaughtError,
    );
  });
  await starting;
  if (signal.aborted) return false;
  if (appLifecycle() === 'resumed') await formCamera.onCameraScreenResume();
  return !signal.aborted;
}

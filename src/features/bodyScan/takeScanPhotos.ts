import type { PoseStatus } from '#features/formCamera/poseStatus.ts';
import { computePoseStatus } from '#features/formCamera/poseStatus.ts';
import { encodePhoto } from '#host/encodePhoto.ts';
import { formCamera, subscribeToPoses } from '#host/formCamera.ts';
import { subscribeToAppLifecycle } from '#host/lifecycle.ts';
import { speak } from '#host/speech.ts';
import { sleep } from '#host/timeouts.ts';
import { bodyScanTexts } from '#l10n/bodyScan.ts';
import { poseHints } from '#l10n/formFeedback.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { createLatestRunner } from './latestRunner.ts';

const log = namedLogger('BodygramCameraScreen');

/** The photos of a scan. They are only in memory until they are uploaded. */
export interface ScanPhotos {
  readonly front: Blob;
  readonly right: Blob;
}

async function repeatHint(hint: string, signal: AbortSignal): Promise<void> {
  await sleep(1_000, signal);
  while (!signal.aborted) {
    await speak(hint);
    await sleep(3_000, signal);
  }
}

/** Returns undefined if the member has moved or the camera fails. */
async function takePhoto(signal: AbortSignal): Promise<Blob | undefined> {
  await sleep(1_000, signal);
  if (!signal.aborted) await speak(bodyScanTexts.dontMove);
  await sleep(2_000, signal);
  const photo = signal.aborted ? undefined : await formCamera.takePhoto();
  if (!photo || signal.aborted) return undefined;
  const picture = await encodePhoto(photo, 'image/jpeg').catch(() => undefined); // retry with another photo if this one is damaged
  if (!picture || signal.aborted) return undefined;
  void speak(bodyScanTexts.great);
  return picture;
}

/**
 * Takes a photo from the front and one from the right side, each as soon as the member stands
 * correctly. Gives spoken instructions. Never resolves if the signal aborts it.
 */
export const takeScanPhotos = (
  tellStatus: (status: PoseStatus) => void,
  signal: AbortSignal,
): Promise<ScanPhotos> =>
  new Promise((resolve) => {
    const run = createLatestRunner();
    let front: Blob | undefined;
    let status: PoseStatus | undefined;

    const capture = async (runSignal: AbortSignal) => {
      const photo = await takePhoto(runSignal);
      if (runSignal.aborted) return;
      if (!photo) status = undefined; // the next pose starts a new attempt, even if it is the same
      else if (front) resolve({ front, right: photo });
      else front = photo;
      if (photo) log.debug(`Photo saved: ${front === photo ? 'front' : 'right'}`);
    };
    const stopLooking = subscribeToPoses((pose) => {
      const seen = computePoseStatus(front ? 'right' : 'front', pose);
      if (seen === status) return;
      log.debug(`Pose status: ${seen}`);
      status = seen;
      tellStatus(seen);
      run(seen === 'ok' ? capture : (runSignal) => repeatHint(poseHints[seen], runSignal));
    });
    // When the member returns to the app, check the position again.
    const stopFollowing = subscribeToAppLifecycle(() => {
      status = undefined;
      run();
    });
    signal.addEventListener('abort', () => {
      stopLooking();
      stopFollowing();
      run();
    });
  });

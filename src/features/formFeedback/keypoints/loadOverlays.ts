import { backgroundWorker } from '#host/backgroundWorker.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { forgetClipFiles, loadClipFile } from '../clipFiles.ts';
import type { SetClip } from '../setClips.ts';
import type { tasks } from './keypointTasks.ts';
import type { KeypointOverlay, OverlayRequest } from './overlay.ts';

/** A worker, because the table of a set has tens of megabytes. */
const reader = backgroundWorker<typeof tasks>(
  () => new Worker(new URL('./keypoints.worker.ts', import.meta.url), { type: 'module' }),
  async () => (await import('./keypointTasks.ts')).tasks,
);

/**
 * Loads the overlays for some cues. Returns an empty list after an error, because the video also
 * plays without them.
 */
export async function loadOverlays(
  clip: SetClip,
  requests: readonly OverlayRequest[],
): Promise<readonly (KeypointOverlay | undefined)[]> {
  if (requests.length === 0) return [];
  try {
    const file = await loadClipFile(clip, 'keypoints');
    const recordingStartMs = clip.metadata.videoRecordingStartTimeMs;
    return await reader.call('buildOverlays', { file, recordingStartMs, requests });
  } catch (error) {
    reportCaughtError(error);
    await forgetClipFiles([clip.uploadId], 'keypoints'); // the file may be damaged, so it is loaded again the next time
    return [];
  }
}

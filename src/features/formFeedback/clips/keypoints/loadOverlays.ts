import { backgroundWorker } from '#host/backgroundWorker.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { forgetClipFiles, loadClipFile } from '../clipFiles.ts';
import type { SetClip } from '../setClips.ts';
import type { tasks } from './keypointTasks.ts';
import type { KeypointOverlay, OverlayWish } from './overlay.ts';

/** A table of a whole set has tens of megabytes. */
const reader = backgroundWorker<typeof tasks>(
  () => new Worker(new URL('./keypoints.worker.ts', import.meta.url), { type: 'module' }),
  async () => (await import('./keypointTasks.ts')).tasks,
);

/** What to draw over a film for some cues. Without it the film plays all the same. */
export async function loadOverlays(
  clip: SetClip,
  wishes: readonly OverlayWish[],
): Promise<readonly (KeypointOverlay | undefined)[]> {
  if (wishes.length === 0) return [];
  try {
    const file = await loadClipFile(clip, 'keypoints');
    const recordingStartMs = clip.metadata.videoRecordingStartTimeMs;
    return await reader.call('buildOverlays', { file, recordingStartMs, wishes });
  } catch (error) {
    reportCaughtError(error);
    await forgetClipFiles([clip.uploadId], 'keypoints'); // the next time it may arrive whole
    return [];
  }
}

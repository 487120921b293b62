/*
 * Saves clips to the phone or passes them to its share dialog, as MP4 files named after their
 * upload and view. Single clips arrive already loaded, while saving a whole workout looks up its
 * clips in the store and loads each file in turn. Successful saves and shares log the same
 * analytics event, told apart by shareType.
 */
import { reportNonServerError } from '#api/request/reportFailure.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { withErrorMessage } from '#design/hooks/userFacingError.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import type { SharedFile } from '#host/sharing.ts';
import { savePicture, shareFiles } from '#host/sharing.ts';
import { commonTexts } from '#l10n/common.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { selectFromStore } from '#store/appStore.ts';
import { currentSession } from '#store/session.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import type { ClipId } from './clipFiles.ts';
import { loadClipFile } from './clipFiles.ts';
import type { LoadedClip } from './loadSetClipFeedback.ts';
import { selectSetVideos, videosOfWorkout } from './setClips.ts';

/**
 * Sets the content type. The server may send plain bytes, for which the phone would offer the wrong
 * apps.
 */
const asFile = ({ uploadId, view }: ClipId, video: Blob): SharedFile => ({
  name: `${uploadId}-${view}.mp4`,
  title: commonTexts.wexalLumero,
  content: video.slice(0, video.size, 'video/mp4'),
});

/** Saves a clip to the phone's own videos. */
export async function saveClip(context: TaskContext, clip: LoadedClip): Promise<void> {
  await savePicture(asFile(clip, clip.video)).catch(
    withErrorMessage(formFeedbackTexts.videoSavedFailed),
  );
  context.showSnackBar(formFeedbackTexts.videoSaved);
  logAnalyticsEvent('lumeroFeedbackVideoShared', { shareType: 'saved' });
}

export async function shareClip(_context: TaskContext, clip: LoadedClip): Promise<void> {
  const { success, destination } = await shareFiles([asFile(clip, clip.video)]);
  // Without success, nothing is logged.
  if (!success) return;
  // The text 'null/null' counts as no destination, so both are logged as 'unknown'.
  const isKnown = destination && destination !== 'null/null';
  logAnalyticsEvent('lumeroFeedbackVideoShared', {
    shareType: 'share',
    destination: isKnown ? destination : 'unknown',
  });
}

/** Saves all clips of a workout to the phone's own videos. Continues if one of them fails. */
export async function saveAllClips(history: WorkoutHistory): Promise<void> {
  // Taken before the first await, so that the check below concerns the session in which saving
  // began, even if another one has started since.
  const session = currentSession();
  showAppSnackBar(formFeedbackTexts.lumeroDownloadingClips);
  let failures = 0;
  // One clip at a time: the next file is loaded only after the previous one is saved or has
  // failed.
  for (const clip of videosOfWorkout(selectFromStore(selectSetVideos), history))
    try {
      await savePicture(asFile(clip, await loadClipFile(clip, 'film')));
    } catch (error) {
      // If the session has ended, this throws and leaves the loop, so the error is neither
      // reported nor counted, and no further clips are tried.
      session.throwIfAborted();
      reportNonServerError(error);
      failures += 1;
    }
  // One failure among five clips is enough for the error message, although the other four are
  // saved. The event is then not logged.
  if (failures > 0) return showAppSnackBar(formFeedbackTexts.videoSavedFailed);
  showAppSnackBar(formFeedbackTexts.lumeroClipsDownloaded);
  logAnalyticsEvent('lumeroFeedbackVideoShared', { shareType: 'saved' });
}

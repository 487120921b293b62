/*
 * Hands films to the phone's gallery or its share sheet, then tells the member and analytics how
 * it went. Saving catches its own failures and turns them into a snack bar, whereas a rejected
 * share reaches the caller. Analytics hear of completed work only, with `shareType` telling both
 * ways apart.
 */
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { reportNonServerError } from '#api/request/reportFailure.ts';
import { savePicture, shareFiles } from '#host/sharing.ts';
import { trainerLinkTexts } from '#l10n/trainerLink.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import type { ClipId } from './clipFiles.ts';
import { clipFileName, loadClipFile } from './clipFiles.ts';
import type { LoadedClip } from './loadSetClipFeedback.ts';

const TITLE = 'Wexal Lumero';

/** Puts a film among the phone's own. */
export async function saveClip(clip: LoadedClip): Promise<void> {
  try {
    await savePicture({ name: clipFileName(clip, 'film'), title: TITLE, content: clip.film });
  } catch (error) {
    reportNonServerError(error);
    showAppSnackBar(trainerLinkTexts.videoSavedFailed);
    return;
  }
  showAppSnackBar(trainerLinkTexts.videoSaved);
  logAnalyticsEvent('lumeroFeedbackVideoShared', { shareType: 'saved' });
}

export async function shareClip(clip: LoadedClip): Promise<void> {
  const file = { name: clipFileName(clip, 'film'), title: TITLE, content: clip.film };
  const { success, destination } = await shareFiles([file]);
  if (!success) return;
  // The text 'null/null' is truthy, so it needs its own check to be logged as 'unknown', like a
  // missing destination.
  const isKnown = destination && destination !== 'null/null';
  logAnalyticsEvent('lumeroFeedbackVideoShared', {
    shareType: 'share',
    destination: isKnown ? destination : 'unknown',
  });
}

/** Puts all films of a workout among the phone's own. One that fails doesn't keep the others back. */
export async function saveAllClips(clips: readonly ClipId[]): Promise<void> {
  showAppSnackBar(trainerLinkTexts.lumeroDownloadingClips);
  let failures = 0;
  // One film at a time: each is loaded and saved before the next is loaded.
  for (const clip of clips)
    try {
      const content = await loadClipFile(clip, 'film');
      await savePicture({ name: clipFileName(clip, 'film'), title: TITLE, content });
    } catch (error) {
      reportNonServerError(error);
      failures += 1;
    }
  // A single failure decides the message, even if other films were saved: with 1 of 5 failing,
  // four are kept, but no success is shown or logged.
  if (failures > 0) return showAppSnackBar(trainerLinkTexts.videoSavedFailed);
  showAppSnackBar(trainerLinkTexts.lumeroClipsDownloaded);
  logAnalyticsEvent('lumeroFeedbackVideoShared', { shareType: 'saved' });
}

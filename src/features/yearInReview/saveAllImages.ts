import { reportNonServerError } from '#api/request/reportFailure.ts';
import { withProgress } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { recordPositiveEngagement } from '#features/surveys/recordPositiveEngagement.ts';
import { savePicture } from '#host/sharing.ts';
import { commonTexts } from '#l10n/common.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import { yearInReviewTexts } from '#l10n/yearInReview.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

async function isSaved(content: Blob, at: number): Promise<boolean> {
  const file = { name: `year_in_review-${at + 1}.png`, title: commonTexts.yearInReview, content };
  try {
    await savePicture(file);
    return true;
  } catch (error) {
    reportNonServerError(error);
    return false;
  }
}

/** Puts a picture of each page among the phone's photos. A member who has left wants none. */
export async function saveAllYearInReviewImages(
  drawing: Promise<readonly Blob[]>,
  visit: AbortSignal,
): Promise<void> {
  let pictures: readonly Blob[];
  try {
    pictures = await withProgress(() => drawing);
  } catch (error) {
    reportNonServerError(error);
    showAppSnackBar(sharingTexts.mediaShareError('save'));
    return;
  }
  if (visit.aborted) return;
  const saved: boolean[] = [];
  for (const [at, picture] of pictures.entries()) saved.push(await isSaved(picture, at));
  if (saved.includes(true))
    logAnalyticsEvent('contentShared', {
      sharedLayout: 'Year in Review',
      sharedItem: 'all items',
      shareType: 'saved',
    });
  if (visit.aborted) return;
  const areAllSaved = !saved.includes(false);
  showAppSnackBar(areAllSaved ? yearInReviewTexts.allImagesSaved : sharingTexts.imageSavedFailed);
  if (saved.includes(true)) void recordPositiveEngagement('contentShared');
}

/*
 * Saves the drawn pages one by one, then reports the outcome once for the whole set. `isSaved`
 * turns each failure into false, so the list of results alone decides the message, the analytics
 * event and the engagement record.
 */
import { reportNonServerError } from '#api/request/reportFailure.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { recordPositiveEngagement } from '#features/surveys/recordPositiveEngagement.ts';
import { savePicture } from '#host/sharing.ts';
import { commonTexts } from '#l10n/common.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import { yearInReviewTexts } from '#l10n/yearInReview.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

async function isSaved(content: Blob, index: number): Promise<boolean> {
  const file = {
    name: `year_in_review-${index + 1}.png`,
    title: commonTexts.yearInReview,
    content,
  };
  try {
    await savePicture(file);
    return true;
  } catch (error) {
    reportNonServerError(error);
    return false;
  }
}

/**
 * Saves an image of each page to the phone's photos. Does nothing if the member has left the page.
 */
export async function saveAllYearInReviewImages(
  context: TaskContext,
  drawing: Promise<readonly Blob[]>,
): Promise<void> {
  // If the drawing fails, nothing below runs, so no image is saved and no event is logged.
  const pictures = await context.load(() => drawing);
  const saved: boolean[] = [];
  // The await inside the loop saves one picture at a time, in page order, so the first becomes
  // `year_in_review-1.png`.
  for (const [index, picture] of pictures.entries()) saved.push(await isSaved(picture, index));
  if (saved.includes(true))
    logAnalyticsEvent('contentShared', {
      sharedLayout: 'Year in Review',
      sharedItem: 'all items',
      shareType: 'saved',
    });
  // Results of true, false and true show the failure message, but still count as shared, because
  // one saved image is enough for that.
  const areAllSaved = !saved.includes(false);
  context.showSnackBar(
    areAllSaved ? yearInReviewTexts.allImagesSaved : sharingTexts.imageSavedFailed,
  );
  if (saved.includes(true)) void recordPositiveEngagement('contentShared');
}

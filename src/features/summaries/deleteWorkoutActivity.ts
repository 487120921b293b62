/*
 * Deletes one workout after a confirmation and then brings the rest of the app in line with the
 * result. The request runs as the action of the dialog's delete button, so the dialog hands back
 * the server's response, or nothing if the member backs out. That response decides what follows:
 * removal from the health store, an error for the member, or an analytics event and the closing of
 * the summary.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiDelete } from '#api/request/apiRequest.ts';
import { ApiStatusError, isNotFound, isSuccess } from '#api/request/response.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { UserFacingError } from '#design/hooks/userFacingError.ts';
import { withMinimumDuration } from '#design/layer/withMinimumDuration.ts';
import { fullSummaryProperties } from '#features/content/summaryProperties.ts';
import { deleteHealthWorkout } from '#host/healthStore.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { selectFromStore } from '#store/appStore.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { sendRemoteLog } from '#telemetry/remoteLog.ts';

/**
 * Removes a workout from the phone's health store. Failures are logged, for example a missing
 * permission.
 */
async function removeFromHealthStore(id: string): Promise<void> {
  // The caller doesn't await this function, so a rejection has to be caught here. A falsy result
  // is neither logged as a success nor as a failure.
  try {
    if (await deleteHealthWorkout(id)) sendRemoteLog('[HealthKit] deleteWorkout - success');
  } catch {
    sendRemoteLog('[HealthKit] deleteWorkout - failed', {}, 'error');
  }
}

/** Asks for confirmation, deletes a workout from the member's history, and closes its summary. */
export async function deleteWorkoutActivity(
  context: TaskContext,
  userId: string,
  history: WorkoutHistory,
): Promise<void> {
  const { id, activityType } = history;
  // External activities have their own endpoint, and their deletion leaves the health store
  // untouched.
  const isExternal = activityType === 'external';
  const endpoint = isExternal ? endpoints.externalActivity : endpoints.workoutActivity;
  // Wrapped in a function so that nothing is sent until the delete button runs it.
  const request = () => withMinimumDuration(apiDelete(endpoint, { params: { userId, id } }));
  const response = await context.showModal({
    title: builderTexts.deleteWorkoutQuestion,
    message: summariesTexts.cannotBeUndone,
    buttons: [{ label: commonTexts.delete, action: request }, { label: commonTexts.cancel }],
  });
  // The cancel button has no action and so gives no response. The function then ends without an
  // error and the summary stays open.
  if (!response) return;
  const isDeletedBefore = isNotFound(response);
  // A workout that the server no longer has can still be in the health store, so it is removed
  // there too, although the member gets an error below.
  if (!isExternal && (isSuccess(response) || isDeletedBefore)) void removeFromHealthStore(id);
  // Throwing here skips the analytics event and the closing of the page.
  if (!isSuccess(response)) {
    const { workoutAlreadyDeleted, couldNotDeleteWorkout } = summariesTexts;
    const message = isDeletedBefore ? workoutAlreadyDeleted : couldNotDeleteWorkout;
    throw new UserFacingError([commonTexts.error, message], {
      cause: new ApiStatusError(response),
    });
  }
  const properties = selectFromStore((state) => fullSummaryProperties(state, history));
  logAnalyticsEvent('workoutActivityDeleted', properties);
  context.close();
}

import { endpoints } from '#api/endpoints.ts';
import { ApiStatusError, isNotFound, isSuccess } from '#api/request/answer.ts';
import { apiDelete } from '#api/request/apiRequest.ts';
import { atLeastAMoment } from '#design/layer/atLeastAMoment.ts';
import type { Here } from '#design/screen/here.ts';
import { Refusal } from '#design/screen/refusal.ts';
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
  try {
    if (await deleteHealthWorkout(id)) sendRemoteLog('[HealthKit] deleteWorkout - success');
  } catch {
    sendRemoteLog('[HealthKit] deleteWorkout - failed', {}, 'error');
  }
}

/** Asks for confirmation, deletes a workout from the member's history, and closes its summary. */
export async function deleteWorkoutActivity(
  here: Here,
  userId: string,
  history: WorkoutHistory,
): Promise<void> {
  const { id, activityType } = history;
  const isExternal = activityType === 'external';
  const endpoint = isExternal ? endpoints.externalActivity : endpoints.workoutActivity;
  const request = () => atLeastAMoment(apiDelete(endpoint, { params: { userId, id } }));
  const answer = await here.ask({
    title: builderTexts.deleteWorkoutQuestion,
    message: summariesTexts.cannotBeUndone,
    buttons: [{ label: commonTexts.delete, action: request }, { label: commonTexts.cancel }],
  });
  if (!answer) return;
  const isDeletedBefore = isNotFound(answer);
  if (!isExternal && (isSuccess(answer) || isDeletedBefore)) void removeFromHealthStore(id);
  if (!isSuccess(answer)) {
    const { workoutAlreadyDeleted, couldNotDeleteWorkout } = summariesTexts;
    const message = isDeletedBefore ? workoutAlreadyDeleted : couldNotDeleteWorkout;
    throw new Refusal([commonTexts.error, message], { cause: new ApiStatusError(answer) });
  }
  const properties = selectFromStore((state) => fullSummaryProperties(state, history));
  logAnalyticsEvent('workoutActivityDeleted', properties);
  here.close();
}

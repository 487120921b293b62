import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiDelete, apiRequest } from '#api/request/apiRequest.ts';
import { forgetAnswers } from '#api/request/cache.ts';
import { atLeastAMoment } from '#design/layer/atLeastAMoment.ts';
import { showAppModal, tell } from '#design/layer/showAppModal.tsx';
import { fullSummaryProperties } from '#features/content/summaryProperties.ts';
import { deleteHealthWorkout } from '#host/healthStore.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { selectFromStore } from '#store/appStore.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { sendRemoteLog } from '#telemetry/remoteLog.ts';

/** The phone may not let us. */
async function removeFromHealthStore(id: string): Promise<void> {
  try {
    if (await deleteHealthWorkout(id)) sendRemoteLog('[HealthKit] deleteWorkout - success');
  } catch {
    sendRemoteLog('[HealthKit] deleteWorkout - failed', {}, 'error');
  }
}

/** Asks the member, and takes a workout out of their history. Tells whether it is gone. */
export async function deleteWorkoutActivity(
  userId: string,
  history: WorkoutHistory,
): Promise<boolean> {
  const { id, activityType } = history;
  const isExternal = activityType === 'external';
  const endpoint = isExternal ? endpoints.externalActivity : endpoints.workoutActivity;
  const request = () => atLeastAMoment(apiDelete(endpoint, { params: { userId, id } }));
  const answer = await showAppModal({
    title: builderTexts.deleteWorkoutQuestion,
    message: summariesTexts.cannotBeUndone,
    buttons: [{ label: commonTexts.delete, action: request }, { label: commonTexts.cancel }],
  });
  if (!answer) return false;
  const isGone = isSuccess(answer) || (answer.statusCode === 404 && !answer.isLocal);
  if (isGone && !isExternal) void removeFromHealthStore(id);
  if (!isSuccess(answer)) {
    const { workoutAlreadyDeleted, couldNotDeleteWorkout } = summariesTexts;
    await tell(
      commonTexts.error,
      answer.statusCode === 404 ? workoutAlreadyDeleted : couldNotDeleteWorkout,
    );
    return false;
  }
  forgetAnswers();
  const properties = selectFromStore((state) => fullSummaryProperties(state, history));
  logAnalyticsEvent('workoutActivityDeleted', properties);
  void apiRequest(endpoints.todayTile, { params: { userId } });
  return true;
}

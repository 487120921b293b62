import { reportNonServerError } from '#api/request/reportFailure.ts';
import {
  retryPendingWorkoutUploads,
  uploadWorkoutActivityOnce,
} from '#features/player/upload/workoutUpload.ts';
import { subscribeToConnectivity } from '#host/connectivity.ts';
import { subscribeToAppLifecycle } from '#host/lifecycle.ts';
import { after, afterEvery, appStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

/** Uploads each part of a workout as soon as it is recorded. */
export const uploadRecordedPart = after(
  ['startWorkoutActivity', 'saveWorkoutSetActivity', 'completeWorkoutActivity'],
  (_before, _state, { payload }) =>
    void uploadWorkoutActivityOnce(payload.workoutActivityId).catch(reportNonServerError),
);

/** Uploads the pending workouts of a member who signs in again. */
export const uploadPendingWorkouts = afterEvery((before, state) => {
  const memberId = selectSignedInMemberId(state);
  if (memberId !== undefined && memberId !== selectSignedInMemberId(before))
    void retryPendingWorkoutUploads();
});

/** Ends a workout that was completed just before the app closed, so that it can't be resumed. */
function endFinishedWorkout(): void {
  const { ongoingWorkoutActivityId: workoutActivityId = '', workoutActivities } =
    appStore.getState();
  if (workoutActivities?.get(workoutActivityId)?.complete)
    storeActions().clearOngoingWorkoutActivity({ workoutActivityId });
}

/**
 * Uploads pending workouts now, when the connection is restored, and when the member returns to the
 * app.
 */
export function keepUploadingWorkouts(): void {
  endFinishedWorkout();
  void retryPendingWorkoutUploads();
  subscribeToConnectivity(() => void retryPendingWorkoutUploads());
  subscribeToAppLifecycle((state) => {
    if (state === 'resumed') void retryPendingWorkoutUploads();
  });
}

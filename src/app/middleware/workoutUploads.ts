import { reportNonServerError } from '#api/request/reportFailure.ts';
import {
  retryPendingWorkoutUploads,
  uploadWorkoutActivityOnce,
} from '#features/player/upload/workoutUpload.ts';
import { followNetworkConnection } from '#host/connectivity.ts';
import { followAppLifecycle } from '#host/lifecycle.ts';
import { after, afterEvery, appStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

/** Each part of a workout is sent as soon as it is recorded. */
export const uploadRecordedPart = after(
  ['startWorkoutActivity', 'saveWorkoutSetActivity', 'completeWorkoutActivity'],
  (_before, _state, { payload }) =>
    void uploadWorkoutActivityOnce(payload.workoutActivityId).catch(reportNonServerError),
);

/** A member who signs in again finds here what could not be sent before they left. */
export const uploadWhatHasWaited = afterEvery((before, state) => {
  const memberId = selectSignedInMemberId(state);
  if (memberId !== undefined && memberId !== selectSignedInMemberId(before))
    void retryPendingWorkoutUploads();
});

/** A workout that ended just before the app did is over: it need not wait for the member. */
function endFinishedWorkout(): void {
  const { ongoingWorkoutActivityId: workoutActivityId = '', workoutActivities } =
    appStore.getState();
  if (workoutActivities?.get(workoutActivityId)?.complete)
    storeActions().clearOngoingWorkoutActivity({ workoutActivityId });
}

/** Tries again now, when the connection is back, and when the member returns to the app. */
export function keepSendingWorkouts(): void {
  endFinishedWorkout();
  void retryPendingWorkoutUploads();
  followNetworkConnection(() => void retryPendingWorkoutUploads());
  followAppLifecycle((state) => {
    if (state === 'resumed') void retryPendingWorkoutUploads();
  });
}

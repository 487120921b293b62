import { abortReads } from '#api/request/sharedReads.ts';
import { runTask } from '#design/hooks/runTask.ts';
import { UserFacingError } from '#design/hooks/userFacingError.ts';
import { showAlert, withProgress } from '#design/layer/showAppModal.tsx';
import {
  endPushRegistrationLate,
  updatePushRegistration,
} from '#features/devices/personalDevice.ts';
import { endInterruptedWorkout } from '#features/player/session/interruptedWorkout.ts';
import { retryPendingWorkoutUploads } from '#features/player/upload/workoutUpload.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { pushClient } from '#host/push.ts';
import { waitAtMost } from '#host/timeouts.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { flushState } from '#store/flushState.ts';
import { selectSignedInMember } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';

const MAX_WAIT_MS = 5_000;

/**
 * Uploads unsent workouts, and turns off this member's notifications on the device. If the server
 * is slow or fails, the log-out continues and the request is retried later. Throws if the server
 * rejects the request.
 */
async function freeDevice(): Promise<'now' | 'late'> {
  endInterruptedWorkout();
  await waitAtMost(MAX_WAIT_MS, retryPendingWorkoutUploads());
  const isConfirmed = await waitAtMost(MAX_WAIT_MS, updatePushRegistration(false));
  if (isConfirmed === false)
    throw new UserFacingError([commonTexts.error, accountTexts.logOutFailure]);
  return isConfirmed ? 'now' : 'late';
}

/**
 * Waits until the state without the member's data is saved, because the phone may be given away
 * right after.
 */
async function saveClearedState(): Promise<void> {
  await waitAtMost(MAX_WAIT_MS, flushState());
}

/**
 * Ends the member's session on this device, or explains why it can't. Modules that hold data of the
 * member clear it themselves in `onSessionEnd`.
 */
export async function logOut(): Promise<void> {
  const member = selectFromStore(selectSignedInMember);
  if (!member) return;
  if (!hasNetworkConnection()) {
    await showAlert(
      commonTexts.noInternetConnection,
      accountTexts.noInternetConnectionDialogContent,
    );
    return;
  }
  abortReads();
  let freed: 'now' | 'late' | undefined;
  await runTask(async (context) => {
    freed = await context.save(freeDevice, { mustStay: true });
  });
  if (!freed) return;
  logAnalyticsEvent('signOut', { email: member.email, userName: member.username });
  pushClient.clearShown().catch(reportCaughtError);
  const ended = selectFromStore((state) => state.secureStorage);
  storeActions().purge();
  if (freed === 'late') void endPushRegistrationLate(ended);
  await withProgress(saveClearedState);
  goTo('loginSplash', {});
}

/*
 * Ends the member's program after a confirmation. The deletion request names only the member and
 * not the enrollment, so `endProgram` first loads the current enrollment and compares its id with
 * the one that the member wanted to leave. If they differ, nothing is deleted and leaving still
 * counts as done.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiDelete, apiRequest } from '#api/request/apiRequest.ts';
import { assertSaved } from '#api/request/assertSaved.ts';
import { assertSuccessOrNotFound } from '#api/request/response.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { withErrorMessage } from '#design/hooks/userFacingError.ts';
import { withMinimumDuration } from '#design/layer/withMinimumDuration.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { programsTexts } from '#l10n/programs.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { selectCurrentEnrollment } from '#store/selectors.ts';
import { loadEnrollment } from './joinProgram.ts';
import { logProgramEnded } from './programEnded.ts';

/** Ends the program, unless it has already ended. */
async function endProgram(enrollmentId: string): Promise<void> {
  const params = { userId: selectFromStore(selectSignedInMemberId) ?? '' };
  // The server always ends the current program. The member may have joined another one on another
  // phone.
  assertSuccessOrNotFound(await loadEnrollment());
  // Read only after the load, as an older value could match an enrollment that is no longer
  // current.
  const current = selectFromStore(selectCurrentEnrollment);
  if (current?.id === enrollmentId) {
    // If the response is a failure such as a 502, the enrollment can still be gone. `load` and
    // `isSaved` let that be found out from the store.
    await assertSaved(await apiDelete(endpoints.programSubscriptionCurrent, { params }), {
      load: loadEnrollment,
      // True for no enrollment as well as for another one, since `undefined` also differs from the
      // id.
      isSaved: (state) => selectCurrentEnrollment(state)?.id !== enrollmentId,
    });
    // `current` was read before the deletion, so it still has the program id here and the data for
    // the log below.
    const query = { programId: current.programId, showAllFollowings: true };
    void apiRequest(endpoints.programDetailsCommunityStats, { params, query });
    logProgramEnded(current, 'leaving');
  }
  // Requested even if nothing was deleted, because the program may have ended elsewhere.
  void apiRequest(endpoints.todayTile, { params });
}

/** Asks for confirmation, and ends the program. `onLeft` is called afterwards. */
export async function leaveProgram(
  context: TaskContext,
  enrollmentId: string,
  onLeft?: () => void,
): Promise<void> {
  const isSure = await context.showModal<boolean>({
    title: detailsTexts.areYouSure,
    message: programsTexts.leaveProgramDialogContent,
    buttons: [
      { label: programsTexts.leaveProgram, action: () => true },
      { label: commonTexts.cancel },
    ],
  });
  // Cancel has no action that gives true, so it ends here, without a request or a call of
  // `onLeft`.
  if (!isSure) return;
  await context
    .save(() => withMinimumDuration(endProgram(enrollmentId)), { mustStay: true })
    .catch(withErrorMessage([commonTexts.error, programsTexts.leaveProgramDialogError]));
  onLeft?.();
}

import { endpoints } from '#api/endpoints.ts';
import { apiDelete, apiRequest } from '#api/request/apiRequest.ts';
import { assertSaved } from '#api/request/assertSaved.ts';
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

async function endProgram(enrollmentId: string): Promise<void> {
  const params = { userId: selectFromStore(selectSignedInMemberId) ?? '' };
  // The server always ends the current program. Check that the member hasn't joined another one on
  // another phone.
  await loadEnrollment();
  const current = selectFromStore(selectCurrentEnrollment);
  if (current && current.id !== enrollmentId)
    throw new Error('The member has joined another program');
  await assertSaved(await apiDelete(endpoints.programSubscriptionCurrent, { params }), {
    load: () => apiRequest(endpoints.programEnrollmentCurrent, { params }),
    isSaved: (state) => selectCurrentEnrollment(state)?.id !== enrollmentId,
  });
  void apiRequest(endpoints.todayTile, { params });
  if (!current) return; // the program had already ended
  const query = { programId: current.programId, showAllFollowings: true };
  void apiRequest(endpoints.programDetailsCommunityStats, { params, query });
  logProgramEnded(current, 'leaving');
}

/** Asks for confirmation, and ends the current program. `onLeft` is called afterwards. */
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
  if (!isSure) return;
  await context
    .save(() => withMinimumDuration(endProgram(enrollmentId)), { mustStay: true })
    .catch(withErrorMessage([commonTexts.error, programsTexts.leaveProgramDialogError]));
  onLeft?.();
}

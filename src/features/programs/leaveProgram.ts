import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiDelete, apiRequest } from '#api/request/apiRequest.ts';
import { atLeastAMoment } from '#design/layer/atLeastAMoment.ts';
import { showAppModal, tell } from '#design/layer/showAppModal.tsx';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { ProgramEnrollment } from '#models/catalogue/program.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectCurrentEnrollment } from '#store/selectors.ts';
import { logProgramEnded } from './programEnded.ts';

async function requestLeaveProgram(
  userId: string,
  enrollment: ProgramEnrollment | undefined,
): Promise<boolean> {
  // The server ends the program that the member is in now: on another phone they may have joined one.
  await apiRequest(endpoints.programEnrollmentCurrent, { params: { userId } });
  const current = selectFromStore(selectCurrentEnrollment);
  if (enrollment && current?.id !== enrollment.id) return false;
  const answer = await apiDelete(endpoints.programSubscriptionCurrent, { params: { userId } });
  if (!isSuccess(answer)) return false;
  void apiRequest(endpoints.todayTile, { params: { userId } });
  logProgramEnded(enrollment, 'leaving');
  return true;
}

/** Asks the member, and ends the program that they are in. Tells whether they have left it. */
export async function confirmLeaveProgram(
  userId: string,
  enrollment: ProgramEnrollment | undefined,
): Promise<boolean> {
  const leave = () => atLeastAMoment(requestLeaveProgram(userId, enrollment));
  const hasLeft = await showAppModal<boolean>({
    title: detailsTexts.areYouSure,
    message: programsTexts.leaveProgramDialogContent,
    buttons: [{ label: programsTexts.leaveProgram, action: leave }, { label: commonTexts.cancel }],
  });
  if (hasLeft === false) await tell(commonTexts.error, programsTexts.leaveProgramDialogError);
  return hasLeft ?? false;
}

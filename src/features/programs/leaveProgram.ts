import { endpoints } from '#api/endpoints.ts';
import { succeeded } from '#api/request/answer.ts';
import { apiDelete, apiRequest } from '#api/request/apiRequest.ts';
import { atLeastAMoment } from '#design/layer/atLeastAMoment.ts';
import type { Here } from '#design/screen/here.ts';
import { refuseWith } from '#design/screen/refusal.ts';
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
  if (current?.id !== enrollmentId) throw new Error('The member is in another program by now');
  succeeded(await apiDelete(endpoints.programSubscriptionCurrent, { params }));
  void apiRequest(endpoints.todayTile, { params });
  const query = { programId: current.programId, showAllFollowings: true };
  void apiRequest(endpoints.programDetailsCommunityStats, { params, query });
  logProgramEnded(current, 'leaving');
}

/** Asks for confirmation, and ends the current program. `onLeft` is called afterwards. */
export async function leaveProgram(
  here: Here,
  enrollmentId: string,
  onLeft?: () => void,
): Promise<void> {
  const isSure = await here.ask<boolean>({
    title: detailsTexts.areYouSure,
    message: programsTexts.leaveProgramDialogContent,
    buttons: [
      { label: programsTexts.leaveProgram, action: () => true },
      { label: commonTexts.cancel },
    ],
  });
  if (!isSure) return;
  await here
    .save(() => atLeastAMoment(endProgram(enrollmentId)), { mustStay: true })
    .catch(refuseWith([commonTexts.error, programsTexts.leaveProgramDialogError]));
  onLeft?.();
}

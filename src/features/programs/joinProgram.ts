import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiPost, apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { atLeastAMoment } from '#design/layer/atLeastAMoment.ts';
import { showAppModal, tell, withProgress } from '#design/layer/showAppModal.tsx';
import {
  breadcrumbProperties,
  programContentProperties,
} from '#features/content/contentProperties.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { Program } from '#models/catalogue/program.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { selectCurrentEnrollment } from '#store/selectors.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { logProgramEnded } from './programEnded.ts';

export const isEnrolledIn = ({ id }: Program): boolean =>
  selectFromStore(selectCurrentEnrollment)?.programId === id;

/** Whoever has joined has joined, whatever becomes of what is asked afterwards. */
export async function requestJoinProgram(program: Program, userId: string): Promise<boolean> {
  const { id: programId, isAdjustable, programWorkouts } = program;
  const params = { userId };
  const joined = await apiPost(endpoints.programSubscriptions, { params, body: { programId } });
  if (!isSuccess(joined)) return false;
  const loadEnrollment = () => apiRequest(endpoints.programEnrollmentCurrent, { params });
  if (!isSuccess(await loadEnrollment())) await loadEnrollment();
  if (isAdjustable) {
    const body = programWorkouts?.[0]?.adjustmentItemIds ?? [];
    await apiPut(endpoints.adjustmentSettings, { params, body });
    void apiRequest(endpoints.programAdjustmentOptions, { params: { programId } });
    void apiRequest(endpoints.programAdjustmentPresets, { params: { programId } });
  }
  void apiRequest(endpoints.todayTile, { params });
  return true;
}

/** Asks those who would leave another program for it; nothing if they think better of it. */
async function askAndJoin(program: Program, userId: string): Promise<boolean | undefined> {
  const join = () => atLeastAMoment(requestJoinProgram(program, userId));
  const current = selectFromStore(selectCurrentEnrollment);
  if (!current?.programName) return withProgress(join);
  return showAppModal<boolean>({
    title: programsTexts.leaveCurrentProgram,
    message: programsTexts.inDifferentProgram(current.programName),
    buttons: [{ label: detailsTexts.joinProgram, action: join }, { label: commonTexts.cancel }],
  });
}

/** From where the member has come to the program, and from where to its page. */
interface JoinedFrom {
  readonly fromWhere?: string | undefined;
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
}

export function logProgramJoined(program: Program, { fromWhere, breadcrumbs }: JoinedFrom): void {
  const enrollment = selectFromStore(selectCurrentEnrollment);
  logAnalyticsEvent('programJoined', {
    fromWhere: commonTexts.programDetails,
    ...(breadcrumbs && breadcrumbProperties(breadcrumbs)),
    fromWhereViewed: fromWhere,
    ...selectFromStore((state) => programContentProperties(state, program)),
    enrolledInProgram: enrollment?.programName,
    programEnrollmentId: enrollment?.id,
  });
}

let isJoining = false;

/** Lets the member join a program, and goes on to its schedule. A second tap meanwhile does nothing. */
export async function joinProgram(program: Program, from: JoinedFrom): Promise<void> {
  const userId = selectFromStore(selectSignedInMemberId);
  if (isJoining || userId === undefined) return;
  isJoining = true;
  try {
    if (isEnrolledIn(program))
      return await tell(programsTexts.inSameProgramTitle, programsTexts.inSameProgram);
    const previous = selectFromStore(selectCurrentEnrollment);
    const hasJoined = await askAndJoin(program, userId);
    if (hasJoined === false) await tell(commonTexts.error, detailsTexts.joinProgramDialogError);
    if (!hasJoined) return;
    if (previous?.status === 'started') logProgramEnded(previous, 'switching');
    logProgramJoined(program, from);
  } finally {
    isJoining = false;
  }
  const enrollment = selectFromStore(selectCurrentEnrollment);
  if (enrollment && isEnrolledIn(program))
    goTo('cadence', {
      programEnrollmentId: enrollment.id,
      extra: { fromWherePage: 'Join Program' },
    });
}

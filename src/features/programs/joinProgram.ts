import { endpoints } from '#api/endpoints.ts';
import { isSuccess, succeeded } from '#api/request/answer.ts';
import { apiPost, apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { atLeastAMoment } from '#design/layer/atLeastAMoment.ts';
import type { Here } from '#design/screen/here.ts';
import { refuseWith } from '#design/screen/refusal.ts';
import { runTask } from '#design/screen/runTask.ts';
import {
  breadcrumbProperties,
  programContentProperties,
} from '#features/content/contentProperties.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { Program, ProgramEnrollment } from '#models/catalogue/program.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { selectCurrentEnrollment } from '#store/selectors.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { logProgramEnded } from './programEnded.ts';

const enrollmentNow = () => selectFromStore(selectCurrentEnrollment);
const ofMember = () => ({ userId: selectFromStore(selectSignedInMemberId) ?? '' });

export const isEnrolledIn = ({ id }: Program): boolean => enrollmentNow()?.programId === id;

const loadEnrollment = () => apiRequest(endpoints.programEnrollmentCurrent, { params: ofMember() });

/** On another phone the member may have joined a program. Who follows none is told so by a failure. */
async function loadedEnrollment(): Promise<ProgramEnrollment | undefined> {
  await loadEnrollment();
  return enrollmentNow();
}

/** Whoever has joined has joined, whatever becomes of what is asked afterwards. */
export async function saveJoining(program: Program): Promise<void> {
  const { id: programId, isAdjustable, programWorkouts } = program;
  const params = ofMember();
  succeeded(await apiPost(endpoints.programSubscriptions, { params, body: { programId } }));
  if (!isSuccess(await loadEnrollment())) await loadEnrollment();
  if (isAdjustable) {
    const body = programWorkouts?.[0]?.adjustmentItemIds ?? [];
    await apiPut(endpoints.adjustmentSettings, { params, body });
    void apiRequest(endpoints.programAdjustmentOptions, { params: { programId } });
    void apiRequest(endpoints.programAdjustmentPresets, { params: { programId } });
  }
  void apiRequest(endpoints.todayTile, { params });
  const query = { programId, showAllFollowings: true };
  void apiRequest(endpoints.programDetailsCommunityStats, { params, query });
}

/** From where the member has come to the program, and from where to its page. */
interface JoinedFrom {
  readonly fromWhere?: string | undefined;
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
}

export function logProgramJoined(program: Program, { fromWhere, breadcrumbs }: JoinedFrom): void {
  const enrollment = enrollmentNow();
  logAnalyticsEvent('programJoined', {
    fromWhere: commonTexts.programDetails,
    ...(breadcrumbs && breadcrumbProperties(breadcrumbs)),
    fromWhereViewed: fromWhere,
    ...selectFromStore((state) => programContentProperties(state, program)),
    programDuration: commonTexts.numWeeks(program.weeks),
    enrolledInProgram: enrollment?.programName,
    programEnrollmentId: enrollment?.id,
  });
}

async function join(here: Here, program: Program, from: JoinedFrom): Promise<void> {
  const previous = await here.load(loadedEnrollment);
  if (isEnrolledIn(program))
    return here.tell(programsTexts.inSameProgramTitle, programsTexts.inSameProgram);
  const isSure =
    !previous?.programName ||
    (await here.ask<boolean>({
      title: programsTexts.leaveCurrentProgram,
      message: programsTexts.inDifferentProgram(previous.programName),
      buttons: [
        { label: detailsTexts.joinProgram, action: () => true },
        { label: commonTexts.cancel },
      ],
    }));
  if (!isSure) return;
  await here
    .save(() => atLeastAMoment(saveJoining(program)), { mustStay: true })
    .catch(refuseWith([commonTexts.error, detailsTexts.joinProgramDialogError]));
  if (previous?.status === 'started') logProgramEnded(previous, 'switching');
  logProgramJoined(program, from);
  const enrollment = enrollmentNow();
  if (!enrollment || !isEnrolledIn(program)) return here.say(detailsTexts.joinedProgram);
  here.goTo('cadence', {
    programEnrollmentId: enrollment.id,
    extra: { fromWherePage: 'Join Program' },
  });
}

/**
 * Lets the member join a program, and goes on to its schedule. The task is the page's: its button is gone as
 * soon as they have joined.
 */
export const joinProgram = (program: Program, from: JoinedFrom): Promise<unknown> =>
  runTask((here) => join(here, program, from));

/*
 * Moves a member into a program: checks the current enrollment, asks before replacing another
 * program, saves, logs and then opens the cadence page. `joinProgram` drives these steps, and
 * `saveJoining` does the requests. Questions about the current program go through
 * `currentProgram`, which prefers the module variable `joined` to the store, so that a program
 * whose enrollment couldn't be loaded still counts as joined. `loadEnrollment` clears that
 * variable as soon as the server gives a definite answer.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { assertSaved } from '#api/request/assertSaved.ts';
import { isNotFound, isSuccess } from '#api/request/response.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { UserFacingError, withErrorMessage } from '#design/hooks/userFacingError.ts';
import { withMinimumDuration } from '#design/layer/withMinimumDuration.ts';
import {
  breadcrumbProperties,
  programContentProperties,
} from '#features/content/contentProperties.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import type { Program } from '#models/catalogue/program.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import type { ProgramForm } from '#store/programAdjustments.ts';
import { selectCurrentEnrollment } from '#store/selectors.ts';
import { onSessionEnd } from '#store/session.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { loadAdjustments } from './formRequests.ts';
import { logProgramEnded } from './programEnded.ts';

/**
 * Reads the store at the moment of the call, so calls before and after a request can give
 * different enrollments.
 */
const enrollmentNow = () => selectFromStore(selectCurrentEnrollment);
const ofMember = () => ({ userId: selectFromStore(selectSignedInMemberId) ?? '' });

/**
 * The joined program, if the new enrollment couldn't be loaded. The store still has the previous
 * enrollment.
 */
let joined: Program | undefined;
// Without this, the next member to sign in would appear to be enrolled in the previous member's
// program.
onSessionEnd(() => (joined = undefined));

/** Returns the program in which the member is enrolled. */
function currentProgram(): Pick<Program, 'id' | 'name'> | undefined {
  const enrollment = enrollmentNow();
  // `joined` comes first because the store is outdated while it is set. Only the id and the name
  // are available in both cases.
  return joined ?? (enrollment && { id: enrollment.programId, name: enrollment.programName });
}

/**
 * Also true right after joining if the new enrollment couldn't be loaded.
 */
export const isEnrolledIn = ({ id }: Program): boolean => currentProgram()?.id === id;

/** Loads the current enrollment. The server returns 404 if the member has never joined a program. */
export async function loadEnrollment(): Promise<ApiResponse> {
  const response = await apiRequest(endpoints.programEnrollmentCurrent, { params: ofMember() });
  if (isSuccess(response) || isNotFound(response)) joined = undefined;
  return response;
}

/**
 * Joins a program, and then saves its variation. If only the second step fails, returns an error
 * message. The caller shows it after the next page has opened.
 */
export async function saveJoining(
  program: Program,
  form?: ProgramForm,
): Promise<string | undefined> {
  const { id: programId, isAdjustable, programWorkouts } = program;
  const params = ofMember();
  const joining = await apiPost(endpoints.programSubscriptions, { params, body: { programId } });
  await assertSaved(joining, {
    load: loadEnrollment,
    // Compares program ids, because the id of the new enrollment isn't known here.
    isSaved: (state) => selectCurrentEnrollment(state)?.programId === programId,
  });
  // The second request is sent only if the first one fails.
  const isLoaded = isSuccess(await loadEnrollment()) || isSuccess(await loadEnrollment());
  // Set after the attempts, since `loadEnrollment` itself may clear it.
  if (!isLoaded) joined = program;
  let refusal: string | undefined;
  if (isAdjustable) {
    // A given form wins, even an empty one, because `??` skips only null and undefined. Next come
    // the adjustments of the program's first workout, and finally an empty list.
    const body = form ?? programWorkouts?.[0]?.adjustmentItemIds ?? [];
    const response = await apiPut(endpoints.adjustmentSettings, { params, body });
    // Returned instead of thrown: the member has already joined, so the joining mustn't look as if
    // it had failed.
    if (!isSuccess(response)) refusal = programsTexts.failedToUpdate;
    void loadAdjustments(programId);
  }
  void apiRequest(endpoints.todayTile, { params });
  const query = { programId, showAllFollowings: true };
  void apiRequest(endpoints.programDetailsCommunityStats, { params, query });
  return refusal;
}

/** The places from which the member opened the program and its page, for analytics. */
interface JoinedFrom {
  readonly fromWhere?: string | undefined;
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
}

/**
 * Takes the enrollment's name and id from the store, so it has to be called after `saveJoining`.
 */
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

/** Joins a program in the selected variation, and opens its schedule. */
export async function joinProgram(
  context: TaskContext,
  program: Program,
  form: ProgramForm | undefined,
  from: JoinedFrom,
): Promise<void> {
  // The member may have joined a program on another phone. A failure is ignored.
  await context.load(async () => {
    await loadEnrollment();
  });
  // This has to follow the load above, which may have revealed a program joined elsewhere.
  if (isEnrolledIn(program))
    return context.showModal({
      title: programsTexts.inSameProgramTitle,
      message: programsTexts.inSameProgram,
      barrierDismissible: false,
      buttons: [{ label: commonTexts.ok }],
    });
  // Kept from before saving, because `saveJoining` replaces the enrollment in the store. Unlike
  // `current`, it has the status and the other data that `logProgramEnded` gets.
  const previous = enrollmentNow();
  const current = currentProgram();
  // Without a current program, or without its name, there is nothing to ask and this is true at
  // once. Otherwise only the join button gives true.
  const isSure =
    !current?.name ||
    (await context.showModal<boolean>({
      title: programsTexts.leaveCurrentProgram,
      message: programsTexts.inDifferentProgram(current.name),
      buttons: [
        { label: detailsTexts.joinProgram, action: () => true },
        { label: commonTexts.cancel },
      ],
    }));
  if (!isSure) return;
  const refusal = await context
    .save(() => withMinimumDuration(saveJoining(program, form)), { mustStay: true })
    .catch(withErrorMessage([commonTexts.error, detailsTexts.joinProgramDialogError]));
  // A previous enrollment with another status, such as one that has ended, isn't logged as ended
  // by the switch.
  if (previous?.status === 'started') logProgramEnded(previous, 'switching');
  logProgramJoined(program, from);
  const enrollment = enrollmentNow();
  // The cadence page needs the id of the new enrollment. If the store still has the previous one,
  // a message confirms the joining instead.
  if (enrollment?.programId === program.id)
    context.goTo('cadence', {
      programEnrollmentId: enrollment.id,
      extra: { fromWherePage: 'Join Program' },
    });
  else context.showSnackBar(detailsTexts.joinedProgram);
  // Must stay last. Thrown earlier, it would prevent the cadence page from opening.
  if (refusal) throw new UserFacingError(refusal);
}

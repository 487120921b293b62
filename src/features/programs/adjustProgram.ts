import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiPut, apiRequest } from '#api/request/apiRequest.ts';
import type { Here } from '#design/screen/here.ts';
import { Refusal } from '#design/screen/refusal.ts';
import {
  programContentProperties,
  workoutContentProperties,
} from '#features/content/contentProperties.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { commonTexts } from '#l10n/common.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { AppState } from '#models/AppState.ts';
import type { AdjustmentItem, AdjustmentPreset } from '#models/catalogue/adjustments.ts';
import { coachDisplayName } from '#models/catalogue/coach.ts';
import type { Program, ProgramWorkout } from '#models/catalogue/program.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { isEnrolledIn } from './joinProgram.ts';
import { comingDays, loadCalendar } from './schedule/changeSchedule.ts';
import { adjustPlan } from './schedule/planWorkout.ts';

/** A form in which an adjustable program can come. */
export interface ProgramForm {
  readonly level: AdjustmentItem | undefined;
  readonly duration: AdjustmentPreset | undefined;
}

/** The one workout whose page it is, if it is one. */
interface OneWorkout {
  /** Its place in the program, from 0. */
  readonly index?: number | undefined;
  /** It was planned by itself: only it changes. */
  readonly workoutSignupId?: string | undefined;
}

const itemIdsOf = ({ level, duration }: ProgramForm): readonly string[] =>
  [level?.id ?? [], duration?.adjustmentItemIds ?? []].flat();

/** Brings the program's workouts in this form into the store. */
function loadForm(programId: string, form: ProgramForm, isOtherLevel: boolean) {
  const adjustmentIds = itemIdsOf(form);
  return isOtherLevel
    ? apiRequest(endpoints.programDetails, { params: { programId }, query: { adjustmentIds } })
    : apiRequest(endpoints.programWorkouts, { query: { programId, adjustmentIds } });
}

const slotAt = (programId: string, index: number) =>
  selectFromStore((state) => state.programs?.get(programId)?.programWorkouts?.[index]);

/** What the change of the program makes stale. The page shows what it says of the member's choice. */
function refresh(userId: string, programId: string, isOtherLevel: boolean) {
  void apiRequest(endpoints.programEnrollmentCurrent, { params: { userId } });
  void apiRequest(endpoints.todayTile, { params: { userId } });
  void loadCalendar(userId, comingDays());
  return Promise.all([
    apiRequest(endpoints.programAdjustmentPresets, { params: { programId } }),
    isOtherLevel && apiRequest(endpoints.programAdjustmentOptions, { params: { programId } }),
  ]);
}

const customizedProperties =
  (program: Program, slot: ProgramWorkout | undefined) => (state: AppState) => {
    if (slot) {
      const workout = state.workouts?.get(slot.workoutId);
      const workoutNumber = String(slot.workoutNumber);
      return { ...(workout && workoutContentProperties(state, workout)), workoutNumber };
    }
    const coach = state.coaches?.get(program.coachId ?? '');
    return { ...programContentProperties(state, program), coach: coach && coachDisplayName(coach) };
  };

/** `slot`: only that workout of the program has changed. */
function logCustomized(
  program: Program,
  before: ProgramForm,
  wanted: ProgramForm,
  slot: ProgramWorkout | undefined,
): void {
  const isOtherLevel = before.level?.id !== wanted.level?.id;
  const isOtherDuration = before.duration?.id !== wanted.duration?.id;
  logAnalyticsEvent(slot ? 'workoutCustomized' : 'programCustomized', {
    ...selectFromStore(customizedProperties(program, slot)),
    program: 'true',
    fromWhere: isOtherLevel ? 'Details' : undefined,
    platform: 'mobile',
    levelChanged: String(isOtherLevel),
    ...(isOtherLevel && { oldLevel: before.level?.display, newLevel: wanted.level?.display }),
    durationChanged: String(isOtherDuration),
    ...(isOtherDuration && {
      oldDuration: before.duration?.description,
      newDuration: wanted.duration?.description,
    }),
  });
}

/** Shows a program in another form. If the member follows it, it stays so. */
export async function adjustProgram(
  here: Here,
  program: Program,
  before: ProgramForm,
  wanted: ProgramForm,
  { index, workoutSignupId }: OneWorkout,
): Promise<void> {
  if (!hasNetworkConnection())
    throw new Refusal([commonTexts.noInternetConnection, commonTexts.offlineTryAgain]);
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  const isOtherLevel = before.level?.id !== wanted.level?.id;
  const isPlan = workoutSignupId !== undefined;
  const isKept = !isPlan && isEnrolledIn(program);
  if (isKept) {
    const settings = { params: { userId }, body: itemIdsOf(wanted) };
    if (!isSuccess(await apiPut(endpoints.adjustmentSettings, settings)))
      throw new Refusal(programsTexts.failedToUpdate);
  }
  const show = (form: ProgramForm) => loadForm(program.id, form, isOtherLevel && !isPlan);
  const isShown = isSuccess(await show(wanted));
  const slot = isShown && index !== undefined ? slotAt(program.id, index) : undefined;
  if (slot && isPlan)
    await adjustPlan(workoutSignupId, slot.id).catch(async (cause: unknown) => {
      await show(before);
      throw new Refusal(programsTexts.schedulingWorkoutFailed, { cause });
    });
  if (slot)
    await apiRequest(endpoints.programWorkoutAsWorkout, { params: { programWorkoutId: slot.id } });
  logCustomized(program, before, wanted, slot);
  if (isKept) await refresh(userId, program.id, isOtherLevel);
  if (!isShown) throw new Refusal(commonTexts.apiCallFailed);
  const { programLevelUpdated, workoutDurationUpdated } = programsTexts;
  if (isKept) here.say(isOtherLevel ? programLevelUpdated : workoutDurationUpdated);
}

import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiPut, apiRequest } from '#api/request/apiRequest.ts';
import type { Here } from '#design/screen/here.ts';
import { Refusal, refuseWith } from '#design/screen/refusal.ts';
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
import type { ProgramForm } from '#store/programAdjustments.ts';
import { selectSlots, selectWorkout } from '#store/programAdjustments.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { isEnrolledIn } from './joinProgram.ts';
import { loadWorkoutSets } from './loadWorkoutSets.ts';
import { comingDays, loadCalendar } from './schedule/changeSchedule.ts';
import { adjustPlan } from './schedule/planWorkout.ts';
import type { PageForm } from './useProgramForm.ts';
import { loadForm } from './useProgramForm.ts';

/** What makes the form in which an adjustable program comes. */
export interface ProgramChoices {
  readonly level: AdjustmentItem | undefined;
  readonly duration: AdjustmentPreset | undefined;
}

/** Where the member chooses. */
interface ChosenOn {
  readonly form: PageForm;
  /** The place in the program of the one workout whose page it is, from 0. */
  readonly index?: number | undefined;
  /** It was planned by itself: only it changes. */
  readonly workoutSignupId?: string | undefined;
}

const itemIdsOf = ({ level, duration }: ProgramChoices): ProgramForm =>
  [level?.id ?? [], duration?.adjustmentItemIds ?? []].flat();

/** Brings the workouts alone: in another length the program tells the same of itself. */
const loadSlots = (programId: string, adjustmentIds: ProgramForm) =>
  apiRequest(endpoints.programWorkouts, { query: { programId, adjustmentIds } });

/** What the change of the program makes stale. */
function refresh(userId: string, programId: string, isOtherLevel: boolean): void {
  void apiRequest(endpoints.programEnrollmentCurrent, { params: { userId } });
  void apiRequest(endpoints.todayTile, { params: { userId } });
  void loadCalendar(userId, comingDays());
  void apiRequest(endpoints.programAdjustmentPresets, { params: { programId } });
  if (isOtherLevel) void apiRequest(endpoints.programAdjustmentOptions, { params: { programId } });
}

const customizedProperties =
  (program: Program, slot: ProgramWorkout | undefined) => (state: AppState) => {
    if (slot) {
      const workout = selectWorkout(state, { id: slot.workoutId, programWorkoutId: slot.id });
      const workoutNumber = String(slot.workoutNumber);
      return { ...(workout && workoutContentProperties(state, workout)), workoutNumber };
    }
    const coach = state.coaches?.get(program.coachId ?? '');
    return { ...programContentProperties(state, program), coach: coach && coachDisplayName(coach) };
  };

/** `slot`: only that workout of the program has changed. */
function logCustomized(
  program: Program,
  before: ProgramChoices,
  wanted: ProgramChoices,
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
  before: ProgramChoices,
  wanted: ProgramChoices,
  { form: { choose }, index, workoutSignupId }: ChosenOn,
): Promise<void> {
  if (!hasNetworkConnection())
    throw new Refusal([commonTexts.noInternetConnection, commonTexts.offlineTryAgain]);
  const { id: programId } = program;
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  const itemIds = itemIdsOf(wanted);
  const isOtherLevel = before.level?.id !== wanted.level?.id;
  const isPlan = workoutSignupId !== undefined;
  const isKept = !isPlan && isEnrolledIn(program);
  const [saved, answer] = await Promise.all([
    isKept && apiPut(endpoints.adjustmentSettings, { params: { userId }, body: itemIds }),
    isOtherLevel && !isPlan ? loadForm(programId, itemIds) : loadSlots(programId, itemIds),
  ]);
  if (saved && !isSuccess(saved)) throw new Refusal(programsTexts.failedToUpdate);
  const slot =
    isSuccess(answer) && index !== undefined
      ? selectFromStore((state) => selectSlots(state, program, itemIds))[index]
      : undefined;
  if (slot && isPlan)
    await adjustPlan(workoutSignupId, slot.id).catch(
      refuseWith(programsTexts.schedulingWorkoutFailed),
    );
  if (slot) await loadWorkoutSets(slot.workoutId, slot.id);
  logCustomized(program, before, wanted, slot);
  void apiRequest(endpoints.programRecommendations, { params: { programId } });
  if (isKept) refresh(userId, programId, isOtherLevel);
  if (!isSuccess(answer)) throw new Refusal(commonTexts.apiCallFailed);
  choose?.(itemIds);
  const { programLevelUpdated, workoutDurationUpdated } = programsTexts;
  if (isKept) here.say(isOtherLevel ? programLevelUpdated : workoutDurationUpdated);
}

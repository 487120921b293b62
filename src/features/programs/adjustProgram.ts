import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiPost, apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { tell } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import {
  programContentProperties,
  workoutContentProperties,
} from '#features/content/contentProperties.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { commonTexts } from '#l10n/common.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { AdjustmentItem, AdjustmentPreset } from '#models/catalogue/adjustments.ts';
import type { Program } from '#models/catalogue/program.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { isEnrolledIn } from './joinProgram.ts';
import { changeSchedule, comingDays, loadCalendar } from './schedule/changeSchedule.ts';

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

/** Brings the program's workouts in this form into the store. */
const loadForm = (programId: string, adjustmentIds: readonly string[], isOtherLevel: boolean) =>
  isOtherLevel
    ? apiRequest(endpoints.programDetails, { params: { programId }, query: { adjustmentIds } })
    : apiRequest(endpoints.programWorkouts, { query: { programId, adjustmentIds } });

const slotAt = (programId: string, index: number) =>
  selectFromStore((state) => state.programs?.get(programId)?.programWorkouts?.[index]);

/** What the change of the program makes stale. */
function refresh(userId: string, programId: string, isOtherLevel: boolean): void {
  void apiRequest(endpoints.programAdjustmentPresets, { params: { programId } });
  void apiRequest(endpoints.programEnrollmentCurrent, { params: { userId } });
  void apiRequest(endpoints.todayTile, { params: { userId } });
  void loadCalendar(userId, comingDays());
  if (isOtherLevel) void apiRequest(endpoints.programAdjustmentOptions, { params: { programId } });
}

/** `workoutId`: only that workout of the program has changed. */
function logCustomized(
  program: Program,
  before: ProgramForm,
  wanted: ProgramForm,
  workoutId: string | undefined,
): void {
  const isOtherLevel = before.level?.id !== wanted.level?.id;
  const isOtherDuration = before.duration?.id !== wanted.duration?.id;
  const workout = selectFromStore((state) => state.workouts?.get(workoutId ?? ''));
  logAnalyticsEvent(workoutId === undefined ? 'programCustomized' : 'workoutCustomized', {
    ...selectFromStore((state) =>
      workout ? workoutContentProperties(state, workout) : programContentProperties(state, program),
    ),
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

/** Gives what to tell the member, if there is anything. Whoever only looks at a program keeps nothing. */
async function applyForm(
  program: Program,
  before: ProgramForm,
  wanted: ProgramForm,
  { index, workoutSignupId }: OneWorkout,
): Promise<string | undefined> {
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  const itemIds = [wanted.level?.id ?? [], wanted.duration?.adjustmentItemIds ?? []].flat();
  const isOtherLevel = before.level?.id !== wanted.level?.id;
  const isKept = workoutSignupId === undefined && isEnrolledIn(program);
  if (isKept) {
    const saved = await apiPut(endpoints.adjustmentSettings, { params: { userId }, body: itemIds });
    if (!isSuccess(saved)) return programsTexts.failedToUpdate;
  }
  const isWhole = isOtherLevel && workoutSignupId === undefined;
  if (!isSuccess(await loadForm(program.id, itemIds, isWhole))) return commonTexts.apiCallFailed;
  const slot = index === undefined ? undefined : slotAt(program.id, index);
  if (slot && workoutSignupId !== undefined) {
    const params = { userId, workoutSignupId };
    const body = { programWorkoutId: slot.id };
    const isMoved = await changeSchedule(() =>
      apiPost(endpoints.programWorkoutReschedule, { params, body }),
    );
    if (!isMoved) return programsTexts.schedulingWorkoutFailed;
  }
  if (slot)
    await apiRequest(endpoints.programWorkoutAsWorkout, { params: { programWorkoutId: slot.id } });
  logCustomized(program, before, wanted, slot?.workoutId);
  if (!isKept) return undefined;
  refresh(userId, program.id, isOtherLevel);
  return isOtherLevel ? programsTexts.programLevelUpdated : programsTexts.workoutDurationUpdated;
}

/** Shows a program in another form. If the member follows it, it stays so. */
export async function adjustProgram(
  program: Program,
  before: ProgramForm,
  wanted: ProgramForm,
  workout: OneWorkout,
): Promise<void> {
  if (!hasNetworkConnection())
    return tell(commonTexts.noInternetConnection, commonTexts.offlineTryAgain);
  const message = await applyForm(program, before, wanted, workout);
  if (message) showAppSnackBar(message);
}

/*
 * Switches a program to another level or duration by loading the matching variation and storing
 * the choice where it applies. There are three cases: a workout that was scheduled separately
 * changes alone, an enrolled program has its form saved, and otherwise the variation is just
 * loaded. Afterwards the change is logged and the data that depends on it is requested again.
 * Errors reach the member as a UserFacingError, and a snack bar confirms a change to an enrolled
 * program.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { isSuccess } from '#api/request/response.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { UserFacingError, withErrorMessage } from '#design/hooks/userFacingError.ts';
import {
  programContentProperties,
  workoutContentProperties,
} from '#features/content/contentProperties.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { commonTexts } from '#l10n/common.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { AppState } from '#models/AppState.ts';
import { coachDisplayName } from '#models/catalogue/coach.ts';
import type { Program, ProgramWorkout } from '#models/catalogue/program.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import type { ProgramForm } from '#store/programAdjustments.ts';
import { selectProgramChoices, selectSlots, selectWorkout } from '#store/programAdjustments.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { loadForm, loadSlots, loadWorkoutSets, saveForm } from './formRequests.ts';
import { isEnrolledIn } from './joinProgram.ts';
import { comingDays, loadCalendar } from './schedule/changeSchedule.ts';
import { adjustPlan } from './schedule/planWorkout.ts';

/** An adjustment that the member has chosen. */
export interface Adjustment {
  /**
   * The ids of the chosen level and duration items. Undefined is treated as an empty list.
   */
  readonly form: ProgramForm | undefined;
  /** Index of the workout in the program, if the member made the choice on its page. */
  readonly index?: number | undefined;
}

/** The state before the adjustment. */
interface Present {
  readonly currentForm: ProgramForm | undefined;
  /**
   * Set if the workout was scheduled separately from its program. Then only this workout changes.
   */
  readonly workoutSignupId: string | undefined;
}

type ProgramChoices = ReturnType<typeof selectProgramChoices>;

/**
 * Returns a selector, so that the properties are read from the store at the time of logging, after
 * the new variation has been requested.
 */
const customizedProperties =
  (program: Program, slot: ProgramWorkout | undefined) => (state: AppState) => {
    if (slot) {
      // The workout may be missing from the store. Its number is logged even then, because it
      // comes from the slot.
      const workout = selectWorkout(state, { id: slot.workoutId, programWorkoutId: slot.id });
      const workoutNumber = String(slot.workoutNumber);
      return { ...(workout && workoutContentProperties(state, workout)), workoutNumber };
    }
    const coach = state.coaches?.get(program.coachId ?? '');
    return { ...programContentProperties(state, program), coach: coach && coachDisplayName(coach) };
  };

/** Logs an adjustment. `slot` is set if it was made for a single workout. */
function logCustomized(
  program: Program,
  before: ProgramChoices,
  after: ProgramChoices,
  slot: ProgramWorkout | undefined,
): void {
  // Levels and durations are compared by object identity, so this works only while the selector
  // returns the same objects for the same choice.
  const isOtherLevel = before.level !== after.level;
  const isOtherDuration = before.duration !== after.duration;
  logAnalyticsEvent(slot ? 'workoutCustomized' : 'programCustomized', {
    ...selectFromStore(customizedProperties(program, slot)),
    program: 'true',
    fromWhere: isOtherLevel ? 'Details' : undefined,
    platform: 'mobile',
    levelChanged: String(isOtherLevel),
    ...(isOtherLevel && { oldLevel: before.level?.display, newLevel: after.level?.display }),
    durationChanged: String(isOtherDuration),
    ...(isOtherDuration && {
      oldDuration: before.duration?.description,
      newDuration: after.duration?.description,
    }),
  });
}

/**
 * Loads another variation of a program. Saves the choice if the member is enrolled in the program,
 * or has scheduled this workout.
 */
export async function adjustProgram(
  context: TaskContext,
  program: Program,
  { form = [], index }: Adjustment,
  { currentForm, workoutSignupId }: Present,
): Promise<void> {
  // Checked first, so that nothing is requested, saved or logged without a connection.
  if (!hasNetworkConnection())
    throw new UserFacingError([commonTexts.noInternetConnection, commonTexts.offlineTryAgain]);
  const { id: programId } = program;
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  // Both choices are read before any request, so they come from the same state of the store and
  // differ only by the form.
  const before = selectFromStore((state) => selectProgramChoices(state, programId, currentForm));
  const after = selectFromStore((state) => selectProgramChoices(state, programId, form));
  const isOtherLevel = before.level !== after.level;
  const isPlan = workoutSignupId !== undefined;
  // A separately scheduled workout must not change the form of the whole program, even if the
  // member is enrolled in it.
  const isKept = !isPlan && isEnrolledIn(program);
  // The load and the save run side by side, and only the response of the load is kept. A rejection
  // that leaves this step skips everything below, including the log and the snack bar. An
  // unsuccessful response of the load does not stop here and is checked further down.
  const [response] = await Promise.all([
    isOtherLevel && !isPlan ? loadForm(programId, form) : loadSlots(programId, form),
    isKept &&
      saveForm(userId, programId, form).catch(withErrorMessage(programsTexts.failedToUpdate)),
  ]);
  // The new variation has other slots, so the workout is found again by its position: index 4 is
  // the fifth workout before and after. This needs the slots that were just loaded, so it must
  // come after the requests.
  const slot =
    isSuccess(response) && index !== undefined
      ? selectFromStore((state) => selectSlots(state, program, form))[index]
      : undefined;
  // Points the scheduled workout to the slot of the new variation. Without an index there is no
  // slot, and the plan stays as it is.
  if (slot && isPlan) await adjustPlan(workoutSignupId, slot.id);
  if (slot) await loadWorkoutSets(slot.workoutId, slot.id);
  logCustomized(program, before, after, slot);
  // Not awaited, like the two refreshes below, so these requests don't delay the message to the
  // member.
  void apiRequest(endpoints.programRecommendations, { params: { programId } });
  // The calendar of an enrolled program depends on the saved form, so it is loaded again after the
  // save has finished.
  if (isKept) void loadCalendar(userId, comingDays());
  if (isKept && isOtherLevel)
    void apiRequest(endpoints.programAdjustmentOptions, { params: { programId } });
  // An unsuccessful load is reported only now, after the log and the refreshes have been started,
  // and it prevents the snack bar.
  if (!isSuccess(response)) throw new UserFacingError(commonTexts.apiCallFailed);
  const { programLevelUpdated, workoutDurationUpdated } = programsTexts;
  if (isKept) context.showSnackBar(isOtherLevel ? programLevelUpdated : workoutDurationUpdated);
}

import { endpoints } from '#api/endpoints.ts';
import type { GetRequest } from '#api/request/apiRequest.ts';
import { apiDelete, apiPost } from '#api/request/apiRequest.ts';
import { createOnce } from '#api/request/createOnce.ts';
import { assertSuccessOrNotFound } from '#api/request/response.ts';
import { saveOptimistically } from '#design/hooks/useOptimisticValue.ts';
import { withErrorMessage } from '#design/hooks/userFacingError.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { AppState } from '#models/AppState.ts';
import { programWorkoutNumber } from '#models/catalogue/programValues.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import { isCompletedTileKind } from '#models/schedule/scheduleTiles.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectScheduledDays } from '#store/schedule.ts';
import { changeSchedule, loadCalendar } from './changeSchedule.ts';
import { logWorkoutScheduled } from './logWorkoutScheduled.ts';

function namesFor(workout: Workout) {
  const program = selectFromStore((state) => state.programs?.get(workout.programId ?? ''));
  if (!program) return { workoutId: workout.id };
  const { programWorkoutId, programId } = workout;
  return { programWorkoutId, programId, workoutNumber: programWorkoutNumber(workout, program) };
}

// The parameter distinguishes scheduled workouts from sign-ups for live classes.
const forPlans = { forWorkoutScheduling: true };

/** Returns the workout if it is scheduled on this day and not yet completed. */
export const findPlanOn = (
  { calendar }: AppState,
  day: string,
  workoutId: string | undefined,
): ContentTile | undefined =>
  calendar?.dailySchedules
    .find(({ dateString }) => dateString === day)
    ?.tiles.find((tile) => tile.workoutId === workoutId && !isCompletedTileKind(tile));

/** Schedules a workout on a day. */
export async function planWorkout(
  workout: Workout,
  day: string,
  breadcrumbs?: EventBreadcrumbs,
): Promise<void> {
  const body = { ...namesFor(workout), plannedDate: `${day}T00:00:00.000` };
  const plan = (userId: string) =>
    createOnce({
      key: `plan:${workout.id} ${day}`,
      send: () => apiPost(endpoints.workoutSignups, { params: { userId }, query: forPlans, body }),
      load: () => loadCalendar(userId, { from: day, to: day }),
      findId: (state) => findPlanOn(state, day, workout.id)?.workoutSignupId,
    });
  await changeSchedule(plan, { to: day });
  logWorkoutScheduled(workout, breadcrumbs);
}

/** Returns the day of a scheduled workout, if it is in the store. */
const dayOfPlan =
  (signUpId: string) =>
  (state: AppState): string | undefined =>
    selectScheduledDays(state).find(({ tiles }) =>
      tiles.some(({ workoutSignupId }) => workoutSignupId === signUpId),
    )?.dateString;

/** Changes the variation of a workout that was scheduled separately from its program. */
export const adjustPlan = (workoutSignupId: string, programWorkoutId: string): Promise<void> =>
  changeSchedule(
    (userId) =>
      apiPost(endpoints.programWorkoutReschedule, {
        params: { userId, workoutSignupId },
        body: { programWorkoutId },
      }),
    { from: selectFromStore(dayOfPlan(workoutSignupId)) ?? dayOf(now()) },
  ).catch(withErrorMessage(programsTexts.schedulingWorkoutFailed));

/**
 * Deletes the sign-up for a workout or live class. Succeeds if it was already deleted on another
 * phone.
 */
export async function endSignUp(
  params: Readonly<Record<string, string>>,
  query: GetRequest['query'] = {},
): Promise<void> {
  assertSuccessOrNotFound(await apiDelete(endpoints.workoutSignup, { params, query }));
}

/** Removes a workout or live class from the schedule. */
export const cancelPlan = (
  { workoutSignupId = '', studioLiveSessionId }: ContentTile,
  day: string,
): Promise<void> =>
  changeSchedule(
    (userId) =>
      endSignUp({ userId, workoutSignupId }, studioLiveSessionId === undefined ? forPlans : {}),
    { from: day },
  );

function sendMove(workoutSignupId: string, from: string, to: string): Promise<void> {
  const body = { plannedDate: `${to}T00:00:00.000Z` };
  return changeSchedule(
    (userId) => apiPost(endpoints.workoutReschedule, { params: { userId, workoutSignupId }, body }),
    { from, to },
  );
}

/**
 * Moves a scheduled workout to another day, or removes it if `newDay` is undefined. Shows a message
 * when the change is saved. If several changes are pending, only the last one is kept.
 */
export function choosePlanDay(
  tile: ContentTile,
  from: string,
  newDay: string | undefined,
): Promise<void> {
  const { workoutSignupId = '' } = tile;
  let day = from;
  return saveOptimistically(`plan:${workoutSignupId}`, newDay, {
    savedValue: from,
    save: async (to) => {
      if (to === undefined) return cancelPlan(tile, day);
      await sendMove(workoutSignupId, day, to);
      day = to;
    },
    failure: programsTexts.schedulingWorkoutFailed,
    onSaved: () => showAppSnackBar(programsTexts.schedulingWorkoutSuccessful),
  });
}

export const removeFromSchedule = (tile: ContentTile, day: string): Promise<void> =>
  choosePlanDay(tile, day, undefined);

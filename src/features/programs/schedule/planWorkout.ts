import { endpoints } from '#api/endpoints.ts';
import { apiDelete, apiPost } from '#api/request/apiRequest.ts';
import { endOfMonth, firstOfMonth } from '#design/calendar/months.ts';
import { Refusal } from '#design/screen/refusal.ts';
import { runTask } from '#design/screen/runTask.ts';
import { programsTexts } from '#l10n/programs.ts';
import { programWorkoutNumber } from '#models/catalogue/programValues.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { selectFromStore } from '#store/appStore.ts';
import type { Days } from './changeSchedule.ts';
import { changeSchedule } from './changeSchedule.ts';
import { logWorkoutScheduled } from './logWorkoutScheduled.ts';

/** What is still to come of a day's month. */
export function comingDaysOfMonth(day: string): Days {
  const [first, today] = [firstOfMonth(day), dayOf(now())];
  return { from: first < today ? today : first, to: endOfMonth(day) };
}

function namesFor(workout: Workout) {
  const program = selectFromStore((state) => state.programs?.get(workout.programId ?? ''));
  if (!program) return { workoutId: workout.id };
  const { programWorkoutId, programId } = workout;
  return { programWorkoutId, programId, workoutNumber: programWorkoutNumber(workout, program) };
}

// A class is left in another way than a plan: its visitors are counted.
const forPlans = { forWorkoutScheduling: true };

/** Puts a workout on a day. */
export async function planWorkout(
  workout: Workout,
  day: string,
  breadcrumbs?: EventBreadcrumbs,
): Promise<void> {
  // The page may have been open since yesterday.
  if (day < dayOf(now())) throw new Refusal(programsTexts.failedToAddWorkout);
  const body = { ...namesFor(workout), plannedDate: `${day}T00:00:00.000` };
  await changeSchedule(
    (userId) => apiPost(endpoints.workoutSignups, { params: { userId }, query: forPlans, body }),
    comingDaysOfMonth(day),
  );
  logWorkoutScheduled(workout, breadcrumbs);
}

/** Takes a plan or a class off the schedule again. */
export const cancelPlan = (
  { workoutSignupId = '', studioLiveSessionId }: ContentTile,
  day: string,
): Promise<void> =>
  changeSchedule(
    (userId) =>
      apiDelete(endpoints.workoutSignup, {
        params: { userId, workoutSignupId },
        query: studioLiveSessionId === undefined ? forPlans : {},
      }),
    comingDaysOfMonth(day),
  );

/** The same where the plan is one of several: tells how it went. */
export const removeFromSchedule = (tile: ContentTile, day: string): Promise<unknown> =>
  runTask(
    async (here) => {
      await cancelPlan(tile, day);
      here.say(programsTexts.schedulingWorkoutSuccessful);
    },
    { failure: programsTexts.schedulingWorkoutFailed },
  );

/*
 * Toggles the member's sign-up for a live class. The toggle looks the sign-up up in the store, and
 * whether one exists decides if the request ends it or creates a new one. The request runs inside
 * `changeSchedule`, which supplies the user id and receives the day of the class as `from`. A new
 * sign-up is logged afterwards, a cancelled one isn't.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { createOnce } from '#api/request/createOnce.ts';
import { withErrorMessage } from '#design/hooks/userFacingError.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { AppState } from '#models/AppState.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { formatDateTime, now } from '#models/kernel/dateTime.ts';
import type { LiveWorkout, WorkoutSignUp } from '#models/schedule/live.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { selectFromStore } from '#store/appStore.ts';
import { changeSchedule } from '../schedule/changeSchedule.ts';
import { logWorkoutScheduled } from '../schedule/logWorkoutScheduled.ts';
import { endSignUp } from '../schedule/planWorkout.ts';

/** True if the class hasn't started yet. */
export const isWaiting = ({ liveType = 'none', utcScheduledAt }: LiveWorkout): boolean =>
  ['live', 'encore'].includes(liveType) && utcScheduledAt !== undefined && utcScheduledAt > now();

/** Returns the member's sign-up for a class. */
export const findSignUp = ({ workoutSignUps }: AppState, live: LiveWorkout) =>
  workoutSignUps?.find(({ studioLiveSessionId }) => studioLiveSessionId === live.id);

function requestChange(userId: string, live: LiveWorkout, signUp: WorkoutSignUp | undefined) {
  if (signUp) {
    // The URL doesn't contain the class id, and the store finds the class by the sign-up.
    return endSignUp({ userId, workoutSignupId: signUp.id, studioLiveSessionId: live.id });
  }
  // A class without a start time gets a body without the `plannedDate` key, rather than one with
  // an undefined value.
  const { id: studioLiveSessionId, workoutId, utcScheduledAt } = live;
  const plannedDate = utcScheduledAt && formatDateTime(utcScheduledAt);
  const body = { workoutId, ...(plannedDate && { plannedDate }), studioLiveSessionId };
  const params = { userId };
  // The key contains the class id, so sign-ups for two classes never share one. `load` asks for
  // this class alone, and `findId` uses the same lookup as the toggle.
  return createOnce({
    key: `signUp:${studioLiveSessionId}`,
    send: () => apiPost(endpoints.workoutSignups, { params, body }),
    load: () => apiRequest(endpoints.workoutSignups, { params, query: { studioLiveSessionId } }),
    findId: (state) => findSignUp(state, live)?.id,
  });
}

/** Signs the member up for a class, or cancels the sign-up. */
export async function toggleLiveSignUp(
  live: LiveWorkout,
  breadcrumbs?: EventBreadcrumbs,
): Promise<void> {
  // Read before the request, which can change the sign-ups in the store. The error text, the kind
  // of request and the logging all depend on the state at the tap.
  const signUp = selectFromStore((state) => findSignUp(state, live));
  const failure = signUp ? programsTexts.failedToSignOut : programsTexts.failedToSignUp;
  // A class without a start time counts as one of today.
  const from = dayOf(live.utcScheduledAt ?? now());
  await changeSchedule((userId) => requestChange(userId, live, signUp), { from }).catch(
    withErrorMessage(failure),
  );
  const workout = selectFromStore((state) => state.workouts?.get(live.workoutId));
  if (!signUp && workout) logWorkoutScheduled(workout, breadcrumbs, { isClass: true });
}

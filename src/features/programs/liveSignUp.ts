/*
 * Signs the member up for a class or out again with direct requests, and then refreshes what
 * depends on the schedule. The sign-up found in the store picks between a delete and a post. A
 * failed answer ends the toggle with a snack bar. After a success, a new sign-up is logged, and
 * today's tile and the calendar are requested again.
 */
import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiDelete, apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import {
  breadcrumbProperties,
  workoutContentProperties,
} from '#features/content/contentProperties.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { AppState } from '#models/AppState.ts';
import { dayAfter, dayOf } from '#models/kernel/calendarDay.ts';
import { formatDateTime, now } from '#models/kernel/dateTime.ts';
import type { LiveWorkout, WorkoutSignUp } from '#models/schedule/live.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

/**
 * Length of the calendar range that is reloaded after a change, counted from today: on March 1 it
 * ends on March 31.
 */
const DAYS = 30;

/** Whether a class is still to come. */
export const isWaiting = ({ liveType = 'none', utcScheduledAt }: LiveWorkout): boolean =>
  ['live', 'encore'].includes(liveType) && utcScheduledAt !== undefined && utcScheduledAt > now();

/** How the member has signed up for a class, if they have. */
export const findSignUp = ({ workoutSignUps }: AppState, live: LiveWorkout) =>
  workoutSignUps?.find(({ studioLiveSessionId }) => studioLiveSessionId === live.id);

function requestChange(userId: string, live: LiveWorkout, signUp: WorkoutSignUp | undefined) {
  if (signUp) {
    // The class is not part of the address, but tells whose visitors are fewer now.
    const params = { userId, workoutSignupId: signUp.id, studioLiveSessionId: live.id };
    return apiDelete(endpoints.workoutSignup, { params });
  }
  // Without a start time, `plannedDate` is left out of the body altogether.
  const { id: studioLiveSessionId, workoutId, utcScheduledAt } = live;
  const plannedDate = utcScheduledAt && formatDateTime(utcScheduledAt);
  const body = { workoutId, ...(plannedDate && { plannedDate }), studioLiveSessionId };
  return apiPost(endpoints.workoutSignups, { params: { userId }, body });
}

/**
 * If the store doesn't have the workout, the event is still logged, but with the breadcrumb
 * properties alone.
 */
function logScheduled({ workoutId }: LiveWorkout, breadcrumbs: EventBreadcrumbs = {}): void {
  const workout = selectFromStore((state) => state.workouts?.get(workoutId));
  logAnalyticsEvent('workoutScheduled', {
    ...(workout && selectFromStore((state) => workoutContentProperties(state, workout))),
    ...breadcrumbProperties(breadcrumbs),
  });
}

/** Signs the member up for a class, or out again. */
export async function toggleLiveSignUp(
  live: LiveWorkout,
  breadcrumbs?: EventBreadcrumbs,
): Promise<void> {
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  // Taken before the request and kept, because the answer may change the store. Looking it up
  // later could swap the error texts or log a cancellation as a new sign-up.
  const signUp = selectFromStore((state) => findSignUp(state, live));
  if (!isSuccess(await requestChange(userId, live, signUp)))
    return showAppSnackBar(signUp ? programsTexts.failedToSignOut : programsTexts.failedToSignUp);
  if (!signUp) logScheduled(live, breadcrumbs);
  // These requests start after the change has succeeded, so that they can include it. Nothing
  // awaits them: the toggle resolves while they are still running, and their failure shows no
  // message here.
  const params = { userId };
  const today = dayOf(now());
  const query = { upcomingStartDate: today, upcomingEndDate: dayAfter(today, DAYS) };
  void apiRequest(endpoints.todayTile, { params });
  void apiRequest(endpoints.calendar, { params, query });
}

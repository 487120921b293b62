import type { WorkoutActivityType } from '#models/activity/workoutActivityType.ts';
import {
  baselineWorkoutIds,
  firstWorkoutIds,
  freeLiftWorkoutId,
} from '#models/catalogue/specialWorkouts.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

interface DoneWorkout {
  readonly workoutHistoryId: string;
  readonly workoutId: string;
  /** The id of the person who did the workout. */
  readonly userId: string;
  readonly activityType?: WorkoutActivityType | undefined;
  /** Tag of the image for the transition to the new page. */
  readonly heroTag?: string | undefined;
}

/** True for the first workouts of new members. The server can add ids to the default ones. */
export const isFirstWorkoutId = (id: string): boolean =>
  firstWorkoutIds.includes(id) ||
  selectFromStore((state) => state.firstWexalWorkoutIds?.includes(id) ?? false);

/**
 * Opens the summary of a workout. The member's own first workouts and baseline workouts have
 * special pages.
 */
export function openWorkoutSummary(
  { workoutHistoryId, workoutId, userId, activityType, heroTag }: DoneWorkout,
  breadcrumbs: EventBreadcrumbs,
): void {
  // Activities from other apps have no workout id, but the URL needs one.
  const done = { workoutHistoryId, workoutId: workoutId || freeLiftWorkoutId, userId };
  const isOwn = done.userId === selectFromStore(selectSignedInMemberId);
  if (isOwn && baselineWorkoutIds.includes(done.workoutId)) goTo('baselineSummary', done);
  else if (isOwn && isFirstWorkoutId(done.workoutId)) goTo('firstWorkoutSummary', done);
  else
    goTo('workoutSummary', {
      ...done,
      activityType,
      heroTag,
      fullScreenDialog: true,
      extra: { breadcrumbs, fadeIn: true },
    });
}

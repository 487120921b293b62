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
  /** Who did it. */
  readonly userId: string;
  readonly activityType?: WorkoutActivityType | undefined;
  /** Of its picture, which goes over to the new page. */
  readonly heroTag?: string | undefined;
}

/** The server may name others than the usual ones. */
export const isFirstWorkoutId = (id: string): boolean =>
  firstWorkoutIds.includes(id) ||
  selectFromStore((state) => state.firstWexalWorkoutIds?.includes(id) ?? false);

/** Opens what came of a workout. The member's own first workouts and measurements have pages of their own. */
export function openWorkoutSummary(
  { workoutHistoryId, workoutId, userId, activityType, heroTag }: DoneWorkout,
  breadcrumbs: EventBreadcrumbs,
): void {
  // What another app has recorded has no workout of ours, but an address needs one.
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

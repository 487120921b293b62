import type { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import type { AppState } from '#models/AppState.ts';
import { change } from '#models/kernel/record.ts';
import { hasId, removeWhere } from './lists.ts';
import { updateEntry } from './maps.ts';

/**
 * Records a set of a workout. If the set was already recorded, it is replaced and moves to the end.
 */
export const recordSet = (
  { workoutActivities }: AppState,
  set: WorkoutSetActivity,
): Partial<AppState> => ({
  workoutActivities: updateEntry(workoutActivities, set.workoutActivityId, (activity) =>
    change(activity, {
      workoutSetActivities: [...removeWhere(activity.workoutSetActivities, hasId(set.id)), set],
    }),
  ),
});

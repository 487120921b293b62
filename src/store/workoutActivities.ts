import type { OngoingWorkoutState, WorkoutActivity } from '#models/activity/workoutActivity.ts';
import type { AppState } from '#models/AppState.ts';
import { createMemoizedSelector } from './memoized.ts';

/** True if the server has received all parts of the workout that are recorded so far. */
export function isWorkoutActivityFullyUploaded(activity: WorkoutActivity): boolean {
  const { skeleton, workoutSetActivities, complete, calories, heartRateData } = activity;
  const parts = [skeleton, ...workoutSetActivities, complete, calories, heartRateData];
  return parts.every((part) => part?.isUploaded ?? true);
}

/** Returns the workouts that aren't completely uploaded yet. */
export const selectPendingWorkoutActivities = createMemoizedSelector(
  ({ workoutActivities }): readonly WorkoutActivity[] =>
    [...(workoutActivities?.values() ?? [])].filter(
      (activity) => !isWorkoutActivityFullyUploaded(activity),
    ),
);

interface InterruptedWorkout {
  readonly activity: WorkoutActivity;
  readonly position: OngoingWorkoutState;
}

/** Returns the unfinished workout that the member can continue. */
export function selectInterruptedWorkout(state: AppState): InterruptedWorkout | undefined {
  const { ongoingWorkoutActivityId = '', ongoingWorkoutState: position, workoutActivities } = state;
  const activity = workoutActivities?.get(ongoingWorkoutActivityId);
  const isOngoing = activity && !activity.complete;
  return isOngoing && position?.workoutActivityId === ongoingWorkoutActivityId
    ? { activity, position }
    : undefined;
}

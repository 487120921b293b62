import type { WorkoutActivity } from '#models/activity/workoutActivity.ts';
import { createMemoizedSelector } from './memoized.ts';

/** Whether the server has every part that is recorded so far. */
export function isWorkoutActivityFullyUploaded(activity: WorkoutActivity): boolean {
  const { skeleton, workoutSetActivities, complete, calories, heartRateData } = activity;
  const parts = [skeleton, ...workoutSetActivities, complete, calories, heartRateData];
  return parts.every((part) => part?.isUploaded ?? true);
}

/** The workouts that exist on this device alone. */
export const selectPendingWorkoutActivities = createMemoizedSelector(
  [(state) => state.workoutActivities],
  (activities): readonly WorkoutActivity[] =>
    [...(activities?.values() ?? [])].filter((one) => !isWorkoutActivityFullyUploaded(one)),
);

import type { OngoingWorkoutState, WorkoutActivity } from '#models/activity/workoutActivity.ts';
import type { AppState } from '#models/AppState.ts';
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

export interface InterruptedWorkout {
  readonly activity: WorkoutActivity;
  readonly place: OngoingWorkoutState;
}

/** The workout that the member has neither ended nor gone on with. */
export function selectInterruptedWorkout(state: AppState): InterruptedWorkout | undefined {
  const { ongoingWorkoutActivityId = '', ongoingWorkoutState: place, workoutActivities } = state;
  const activity = workoutActivities?.get(ongoingWorkoutActivityId);
  const isUnderWay = activity && !activity.complete;
  return isUnderWay && place?.workoutActivityId === ongoingWorkoutActivityId
    ? { activity, place }
    : undefined;
}

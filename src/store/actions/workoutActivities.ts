import type {
  WorkoutActivity,
  WorkoutActivityComplete,
  WorkoutActivityHeartRateData,
  WorkoutActivitySkeleton,
} from '#models/activity/workoutActivity.ts';
import { OngoingWorkoutState } from '#models/activity/workoutActivity.ts';
import type { AppState } from '#models/AppState.ts';
import { microseconds } from '#models/kernel/dateTime.ts';
import { change } from '#models/kernel/record.ts';
import { changeEntry, dropEntry, putEntry } from '../changes/maps.ts';
import { recordSet } from '../changes/recordedSets.ts';
import { isWorkoutActivityFullyUploaded } from '../workoutActivities.ts';
import { estimateWorkoutCalories } from '../workoutCalories.ts';

// A workout done with the phone is recorded here part by part, whether or not the server can be
// reached. Parts of a workout that is not recorded change nothing.

/** Begins a record, unless this workout is under way already. */
export function startWorkoutActivity(
  { ongoingWorkoutActivityId, workoutActivities }: AppState,
  skeleton: WorkoutActivitySkeleton,
): Partial<AppState> {
  const id = skeleton.workoutActivityId;
  if (id === ongoingWorkoutActivityId) return {};
  const activity: WorkoutActivity = {
    skeleton,
    workoutSetActivities: [],
    complete: undefined,
    calories: undefined,
    heartRateData: undefined,
  };
  return {
    ongoingWorkoutActivityId: id,
    // At once: without its place a workout could not go on after a crash.
    ongoingWorkoutState: OngoingWorkoutState.make({
      workoutActivityId: id,
      lastShownDateTime: skeleton.beginTime,
      restDuration: microseconds(0),
      position: 0,
    }),
    workoutActivities: putEntry(workoutActivities, id, activity),
  };
}

export const saveWorkoutSetActivity = recordSet;

/** Keeps where the member stands in the workout under way. */
export const saveOngoingWorkoutState = (
  { ongoingWorkoutActivityId }: AppState,
  ongoingWorkoutState: OngoingWorkoutState,
): Partial<AppState> =>
  ongoingWorkoutState.workoutActivityId === ongoingWorkoutActivityId ? { ongoingWorkoutState } : {};

export const addHeartRateData = (
  { workoutActivities }: AppState,
  heartRateData: WorkoutActivityHeartRateData,
) => ({
  workoutActivities: changeEntry(workoutActivities, heartRateData.workoutActivityId, (activity) =>
    change(activity, { heartRateData }),
  ),
});

export const completeWorkoutActivity = (state: AppState, complete: WorkoutActivityComplete) => ({
  workoutActivities: changeEntry(state.workoutActivities, complete.workoutActivityId, (activity) =>
    change(activity, { complete, calories: estimateWorkoutCalories(state, complete) }),
  ),
});

interface Clearing {
  /** By now another one may be under way. */
  readonly workoutActivityId: string;
  readonly isForced?: boolean;
}

/** Ends the workout under way. Its record stays while the server lacks a part, unless forced out. */
export function clearOngoingWorkoutActivity(
  { ongoingWorkoutActivityId, workoutActivities }: AppState,
  { workoutActivityId: id, isForced = false }: Clearing,
): Partial<AppState> {
  if (id !== ongoingWorkoutActivityId) return {};
  const activity = workoutActivities?.get(id);
  const isSafe = activity?.complete !== undefined && isWorkoutActivityFullyUploaded(activity);
  return {
    ongoingWorkoutActivityId: undefined,
    ongoingWorkoutState: undefined,
    workoutActivities: isForced || isSafe ? dropEntry(workoutActivities, id) : workoutActivities,
  };
}

/** Drops the record of a workout, but never of the one under way. */
export const clearWorkoutActivity = (
  { ongoingWorkoutActivityId, workoutActivities }: AppState,
  id: string,
) => ({
  workoutActivities:
    id === ongoingWorkoutActivityId ? workoutActivities : dropEntry(workoutActivities, id),
});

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
import { deleteEntry, setEntry, updateEntry } from '../changes/maps.ts';
import { recordSet } from '../changes/recordedSets.ts';
import { isWorkoutActivityFullyUploaded } from '../workoutActivities.ts';
import { estimateWorkoutCalories } from '../workoutCalories.ts';

// Workouts that the member does with the phone are recorded here in parts, also without a
// connection. Parts of a workout without a record are ignored.

/** Starts to record a workout, unless it is already in progress. */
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
    // Save a position immediately: without one, the workout can't be resumed after a crash.
    ongoingWorkoutState: OngoingWorkoutState.make({
      workoutActivityId: id,
      lastShownDateTime: skeleton.beginTime,
      restDuration: microseconds(0),
      position: 0,
    }),
    workoutActivities: setEntry(workoutActivities, id, activity),
  };
}

export const saveWorkoutSetActivity = recordSet;

/** Saves the position in the current workout. Positions in other workouts are ignored. */
export const saveOngoingWorkoutState = (
  { ongoingWorkoutActivityId }: AppState,
  ongoingWorkoutState: OngoingWorkoutState,
): Partial<AppState> =>
  ongoingWorkoutState.workoutActivityId === ongoingWorkoutActivityId ? { ongoingWorkoutState } : {};

export const addHeartRateData = (
  { workoutActivities }: AppState,
  heartRateData: WorkoutActivityHeartRateData,
) => ({
  workoutActivities: updateEntry(workoutActivities, heartRateData.workoutActivityId, (activity) =>
    change(activity, { heartRateData }),
  ),
});

export const completeWorkoutActivity = (state: AppState, complete: WorkoutActivityComplete) => ({
  workoutActivities: updateEntry(state.workoutActivities, complete.workoutActivityId, (activity) =>
    change(activity, { complete, calories: estimateWorkoutCalories(state, complete) }),
  ),
});

interface Clearing {
  /** Nothing happens if another workout has started in the meantime. */
  readonly workoutActivityId: string;
  readonly isForced?: boolean;
}

/**
 * Ends the current workout. Its record is kept until all parts are uploaded, unless `isForced` is
 * true.
 */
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
    workoutActivities: isForced || isSafe ? deleteEntry(workoutActivities, id) : workoutActivities,
  };
}

/** Deletes the record of a workout, unless the workout is in progress. */
export const clearWorkoutActivity = (
  { ongoingWorkoutActivityId, workoutActivities }: AppState,
  id: string,
) => ({
  workoutActivities:
    id === ongoingWorkoutActivityId ? workoutActivities : deleteEntry(workoutActivities, id),
});

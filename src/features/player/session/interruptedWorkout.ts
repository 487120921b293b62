import {
  elapsedDuration,
  isWorthSaving,
  makeWorkoutActivityComplete,
} from '#models/activity/workoutCompletion.ts';
import { change } from '#models/kernel/record.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import type { InterruptedWorkout } from '#store/workoutActivities.ts';
import { selectInterruptedWorkout } from '#store/workoutActivities.ts';
import { makeSetActivity } from './records.ts';

/** Ends it where it was interrupted, and with it the set that was under way. */
export function saveInterruptedWorkout({ activity, place }: InterruptedWorkout): void {
  const set = place.currentSet && makeSetActivity(place.currentSet, place.workoutActivityId);
  if (set) storeActions().saveWorkoutSetActivity(set);
  const workoutSetActivities = [...activity.workoutSetActivities, ...(set ? [set] : [])];
  storeActions().completeWorkoutActivity(
    makeWorkoutActivityComplete(change(activity, { workoutSetActivities }), {
      endTime: place.lastShownDateTime,
      elapsedDuration: elapsedDuration(place),
      restDuration: place.restDuration,
    }),
  );
}

/** Nobody can be asked about it any more. */
export function saveWhatWasInterrupted(): void {
  const interrupted = selectFromStore(selectInterruptedWorkout);
  if (interrupted && isWorthSaving(interrupted.place)) saveInterruptedWorkout(interrupted);
}

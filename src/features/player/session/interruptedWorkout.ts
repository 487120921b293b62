import type { OngoingWorkoutState, WorkoutActivity } from '#models/activity/workoutActivity.ts';
import {
  elapsedDuration,
  isWorthSaving,
  makeWorkoutActivityComplete,
} from '#models/activity/workoutCompletion.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { readOngoingWorkoutState } from './ongoingWorkout.ts';

interface InterruptedWorkout {
  readonly activity: WorkoutActivity;
  readonly place: OngoingWorkoutState;
}

/** The workout that the member has neither ended nor gone on with. */
export function interruptedWorkout(): InterruptedWorkout | undefined {
  const activity = selectFromStore(({ workoutActivities, ongoingWorkoutActivityId = '' }) =>
    workoutActivities?.get(ongoingWorkoutActivityId),
  );
  const place = readOngoingWorkoutState();
  return activity && !activity.complete && place ? { activity, place } : undefined;
}

/** Ends it where it was interrupted. */
export const saveInterruptedWorkout = ({ activity, place }: InterruptedWorkout): void =>
  storeActions().completeWorkoutActivity(
    makeWorkoutActivityComplete(activity, {
      endTime: place.lastShownDateTime,
      elapsedDuration: elapsedDuration(place),
      restDuration: place.restDuration,
    }),
  );

/** Nobody can be asked about it any more. */
export function saveWhatWasInterrupted(): void {
  const interrupted = interruptedWorkout();
  if (interrupted && isWorthSaving(interrupted.place)) saveInterruptedWorkout(interrupted);
}

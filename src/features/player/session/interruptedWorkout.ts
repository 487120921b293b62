import { isBusy, unlessBusy } from '#host/locks.ts';
import {
  elapsedDuration,
  isWorthSaving,
  makeWorkoutActivityComplete,
} from '#models/activity/workoutCompletion.ts';
import { change } from '#models/kernel/record.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { selectInterruptedWorkout } from '#store/workoutActivities.ts';
import { makeSetActivity } from './records.ts';

const LOCK = 'workout';

/** One workout is played at a time, in whatever tab: gives false if there is one. */
export const playAlone = (play: () => Promise<void>): Promise<boolean> => unlessBusy(LOCK, play);

/** From outside a workout that is played looks as if it were interrupted. */
export const isWorkoutPlayed = (): Promise<boolean> => isBusy(LOCK);

/**
 * Ends what was interrupted where it was, and with it the set that was under way. It is kept if the
 * member exercised for long enough. Only for who plays alone.
 */
export function endLastWorkout(): void {
  const interrupted = selectFromStore(selectInterruptedWorkout);
  if (!interrupted) return;
  const { activity, place } = interrupted;
  const { workoutActivityId } = place;
  const set = place.currentSet && makeSetActivity(place.currentSet, workoutActivityId);
  if (set) storeActions().saveWorkoutSetActivity(set);
  const workoutSetActivities = [...activity.workoutSetActivities, ...(set ? [set] : [])];
  const complete = makeWorkoutActivityComplete(change(activity, { workoutSetActivities }), {
    endTime: place.lastShownDateTime,
    elapsedDuration: elapsedDuration(place),
    restDuration: place.restDuration,
  });
  const tooShort = { discarded: true, discardReason: 'tooShort' } as const;
  storeActions().completeWorkoutActivity(
    isWorthSaving(place) ? complete : change(complete, tooShort),
  );
  storeActions().clearOngoingWorkoutActivity({ workoutActivityId });
}

/** The same, unless the member goes on with it in another tab. */
export async function endInterruptedWorkout(): Promise<void> {
  await playAlone(async () => endLastWorkout());
}

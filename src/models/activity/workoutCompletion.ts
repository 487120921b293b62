import type { DateTime, Duration } from '../kernel/dateTime.ts';
import { inMilliseconds, microseconds, minutes } from '../kernel/dateTime.ts';
import type { OngoingWorkoutState, WorkoutActivity } from './workoutActivity.ts';
import { WorkoutActivityComplete } from './workoutActivity.ts';

/** The durations of an unfinished workout on the phone. */
export type WorkoutTiming = Omit<
  OngoingWorkoutState,
  'workoutActivityId' | 'position' | 'currentSet'
>;

/**
 * Returns the duration of an unfinished workout, without loading times. Pass `presentSession` to
 * leave out the session that is still running.
 */
export function elapsedDuration(
  { totalDurationBySession, loadingDuration }: WorkoutTiming,
  presentSession?: DateTime,
): Duration {
  let sum = 0;
  for (const [began, duration] of totalDurationBySession)
    if (began !== presentSession) sum += duration;
  return microseconds(sum - loadingDuration);
}

/** True if the member exercised for at least a minute before the interruption. */
export const isWorthSaving = (timing: WorkoutTiming): boolean =>
  elapsedDuration(timing) - timing.restDuration >= minutes(1);

interface Timing {
  readonly endTime: DateTime;
  readonly elapsedDuration: Duration;
  readonly restDuration: Duration;
}

const wholeSeconds = (duration: Duration): number => Math.trunc(inMilliseconds(duration) / 1_000);

/** Creates the record that completes a workout. */
export function makeWorkoutActivityComplete(
  { skeleton, workoutSetActivities: sets }: WorkoutActivity,
  { endTime, elapsedDuration: elapsed, restDuration: rest }: Timing,
): WorkoutActivityComplete {
  return WorkoutActivityComplete.make({
    workoutActivityId: skeleton.workoutActivityId,
    endTime,
    totalDuration: wholeSeconds(elapsed) - wholeSeconds(rest),
    activeDuration: sets.reduce((sum, set) => sum + set.duration, 0),
    restDuration: wholeSeconds(rest),
    totalMovements: new Set(sets.map((set) => set.movementId)).size,
    totalSets: sets.length,
  });
}

import type { BurnedCalories, WorkoutHistory } from './workoutHistory.ts';

/** Returns the duration in whole minutes. Unlike the planned duration of a workout, it can be 0. */
export const historyMinutes = ({ totalDuration }: WorkoutHistory): number =>
  Math.round(totalDuration / 60);

/** True if the trainer counted no reps and no volume. Unknown values don't count as 0. */
export const workoutHasNoResults = ({ totalReps, totalVolume }: WorkoutHistory): boolean =>
  totalReps === 0 && totalVolume === 0;

/** Returns the calories that the server calculated. Falls back to those that a device measured. */
export function preferredCalories(history: WorkoutHistory): BurnedCalories | undefined {
  const { calories = [], workoutHeartRate } = history;
  const caloriesBurned = workoutHeartRate?.caloriesBurned;
  if (calories.length === 0 && caloriesBurned !== undefined)
    return { algorithm: 'appleWatch', caloriesBurned };
  return calories.find(({ algorithm }) => algorithm === 'wexal') ?? calories[0];
}

import type { BurnedCalories, WorkoutHistory } from './workoutHistory.ts';

/** In whole minutes. What is planned takes at least one; this may have taken none. */
export const historyMinutes = ({ totalDuration }: WorkoutHistory): number =>
  Math.round(totalDuration / 60);

/** Whether the trainer counted nothing. An unknown figure is not nothing. */
export const workoutHasNoResults = ({ totalReps, totalVolume }: WorkoutHistory): boolean =>
  totalReps === 0 && totalVolume === 0;

/** What the member burned: as the service reckons it, else as a device measured it. */
export function preferredCalories(history: WorkoutHistory): BurnedCalories | undefined {
  const { calories = [], workoutHeartRate } = history;
  const caloriesBurned = workoutHeartRate?.caloriesBurned;
  if (calories.length === 0 && caloriesBurned !== undefined)
    return { algorithm: 'appleWatch', caloriesBurned };
  return calories.find(({ algorithm }) => algorithm === 'wexal') ?? calories[0];
}

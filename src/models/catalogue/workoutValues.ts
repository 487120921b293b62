import { freeLiftWorkoutId } from './specialWorkouts.ts';
import { TrainingTypeId } from './traits.ts';
import type { Workout, WorkoutType } from './workout.ts';

// What screens and reports say of a workout, or of whatever stands for one: a tile, a class, a history.

/** Whether a member put it together. */
export const isCustomWorkout = (type: WorkoutType | undefined): boolean =>
  type === 'custom' || type === 'customSnapshot';

/** Whether a coach leads it. */
export const isGuidedWorkout = ({ id, type }: Workout): boolean =>
  id !== freeLiftWorkoutId && type !== 'dailyLift' && !isCustomWorkout(type);

/** A planned duration in whole minutes: even the shortest takes one. */
export function durationMinutes(seconds: number): number;
export function durationMinutes(seconds: number | undefined): number | undefined;
export function durationMinutes(seconds: number | undefined): number | undefined {
  return seconds === undefined ? undefined : Math.max(1, Math.round(seconds / 60));
}

interface Trained {
  readonly trainingTypeIds?: readonly string[] | undefined;
}
export const trainingTypes = ({ trainingTypeIds = [] }: Trained): readonly TrainingTypeId[] =>
  trainingTypeIds.map((id) => TrainingTypeId.read(id));

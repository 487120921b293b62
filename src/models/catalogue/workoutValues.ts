import { baselineWorkoutIds, firstWorkoutIds, freeLiftWorkoutId } from './specialWorkouts.ts';
import { TrainingTypeId } from './traits.ts';
import type { Workout, WorkoutType } from './workout.ts';

// What screens and reports say of a workout, or of whatever stands for one: a tile, a class, a history.

/** Whether a member put it together. */
export const isCustomWorkout = (type: WorkoutType | undefined): boolean =>
  type === 'custom' || type === 'customSnapshot';

/** Whether a coach leads it. */
export const isGuidedWorkout = ({ id, type }: Workout): boolean =>
  id !== freeLiftWorkoutId && type !== 'dailyLift' && !isCustomWorkout(type);

export type WorkoutKind =
  | 'freeLift'
  | 'activeRecovery'
  | 'first'
  | 'custom'
  | 'dailyLift'
  | 'ordinary';

/** Which of the kinds it is that menus, labels and reports tell apart: the first that fits. */
export function workoutKind(
  { id, targetArea, type }: Workout,
  /** Others that the cloud counts as first workouts. */
  firstWexalWorkoutIds: readonly (string | undefined)[] = [],
): WorkoutKind {
  if (id === freeLiftWorkoutId) return 'freeLift';
  if (targetArea === 'activeRecovery') return 'activeRecovery';
  const first = [...baselineWorkoutIds, ...firstWorkoutIds, ...firstWexalWorkoutIds];
  if (id !== undefined && first.includes(id)) return 'first';
  if (isCustomWorkout(type)) return 'custom';
  return type === 'dailyLift' ? 'dailyLift' : 'ordinary';
}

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

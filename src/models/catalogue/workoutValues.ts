import { baselineWorkoutIds, firstWorkoutIds, freeLiftWorkoutId } from './specialWorkouts.ts';
import { TrainingTypeId } from './traits.ts';
import type { Workout, WorkoutType } from './workout.ts';

// Values that pages and analytics derive from a workout, or from its tile or history.

/** True if a member created the workout. */
export const isCustomWorkout = (type: WorkoutType | undefined): boolean =>
  type === 'custom' || type === 'customSnapshot';

/** True if a coach leads the workout. */
export const isGuidedWorkout = ({ id, type }: Workout): boolean =>
  id !== freeLiftWorkoutId && type !== 'dailyLift' && !isCustomWorkout(type);

export type WorkoutKind =
  | 'freeLift'
  | 'activeRecovery'
  | 'first'
  | 'custom'
  | 'dailyLift'
  | 'ordinary';

/** Returns the first kind that matches. Menus, labels and analytics treat each kind differently. */
export function workoutKind(
  { id, targetArea, type }: Workout,
  /** Ids of other workouts that the server counts as first workouts. */
  firstWexalWorkoutIds: readonly (string | undefined)[] = [],
): WorkoutKind {
  if (id === freeLiftWorkoutId) return 'freeLift';
  if (targetArea === 'activeRecovery') return 'activeRecovery';
  const first = [...baselineWorkoutIds, ...firstWorkoutIds, ...firstWexalWorkoutIds];
  if (id !== undefined && first.includes(id)) return 'first';
  if (isCustomWorkout(type)) return 'custom';
  return type === 'dailyLift' ? 'dailyLift' : 'ordinary';
}

/** Returns a planned duration in whole minutes, at least 1. */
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

import type { Program } from './program.ts';

/** The ids of a program's workouts, from whichever of its lists has any. */
export function effectiveWorkoutIds(program: Program): readonly string[] {
  const { workoutIds = [], workouts = [], programWorkouts = [] } = program;
  if (workoutIds.length > 0) return workoutIds;
  const ids = workouts.flatMap((workout) => workout.id ?? []);
  return ids.length > 0 ? ids : programWorkouts.map((slot) => slot.workoutId);
}

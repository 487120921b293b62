import type { Program } from './program.ts';
import type { Workout } from './workout.ts';

/** Returns the ids of a program's workouts, from the first of its lists that isn't empty. */
export function effectiveWorkoutIds(program: Program): readonly string[] {
  const { workoutIds = [], workouts = [], programWorkouts = [] } = program;
  if (workoutIds.length > 0) return workoutIds;
  const ids = workouts.flatMap((workout) => workout.id ?? []);
  return ids.length > 0 ? ids : programWorkouts.map((slot) => slot.workoutId);
}

/**
 * Returns the number of the workout in the program, from 1, or 0 if the program doesn't list it.
 */
export function programWorkoutNumber(workout: Workout, { workouts }: Program): number {
  const isSameDay = ({ programWeek, programDay }: Workout): boolean =>
    programWeek === workout.programWeek && programDay === workout.programDay;
  return workout.workoutNumber ?? (workouts ? workouts.findIndex(isSameDay) + 1 : 1);
}

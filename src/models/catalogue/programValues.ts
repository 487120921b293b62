import type { Program } from './program.ts';
import type { Workout } from './workout.ts';

/** The ids of a program's workouts, from whichever of its lists has any. */
export function effectiveWorkoutIds(program: Program): readonly string[] {
  const { workoutIds = [], workouts = [], programWorkouts = [] } = program;
  if (workoutIds.length > 0) return workoutIds;
  const ids = workouts.flatMap((workout) => workout.id ?? []);
  return ids.length > 0 ? ids : programWorkouts.map((slot) => slot.workoutId);
}

/** Its place in the program, from 1; 0 if the program doesn't list it. */
export function programWorkoutNumber(workout: Workout, { workouts }: Program): number {
  const isSameDay = ({ programWeek, programDay }: Workout): boolean =>
    programWeek === workout.programWeek && programDay === workout.programDay;
  return workout.workoutNumber ?? (workouts ? workouts.findIndex(isSameDay) + 1 : 1);
}

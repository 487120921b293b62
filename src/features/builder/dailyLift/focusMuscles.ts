import type { MuscleGroup } from '#models/catalogue/traits.ts';
import type { TargetWorkoutType } from '#models/catalogue/workout.ts';
import type { MuscleGroupUtilization } from '#models/progress/muscles.ts';

const push: readonly MuscleGroup[] = ['chest', 'shoulders', 'triceps'];
const pull: readonly MuscleGroup[] = ['back', 'biceps'];
const legs: readonly MuscleGroup[] = ['quads', 'hamstrings', 'calves', 'abs', 'glutes', 'obliques'];

const muscles: Readonly<Record<TargetWorkoutType, readonly MuscleGroup[]>> = {
  push,
  pull,
  legs,
  upper: [...push, ...pull],
  full: [...push, ...pull, ...legs],
};

/** How rested the muscles are that a workout would work. */
export const focusMuscles = (
  readiness: readonly MuscleGroupUtilization[] = [],
  focus: TargetWorkoutType | undefined,
): readonly MuscleGroupUtilization[] =>
  focus ? readiness.filter(({ muscleGroup }) => muscles[focus].includes(muscleGroup)) : [];

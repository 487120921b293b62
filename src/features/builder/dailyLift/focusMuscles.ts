/*
 * Narrows the readiness of the muscles down to those of a chosen focus, and sums up such a list in
 * one word.
 */
import { commonTexts } from '#l10n/common.ts';
import type { MuscleGroup } from '#models/catalogue/traits.ts';
import type { TargetWorkoutType } from '#models/catalogue/workout.ts';
import type { MuscleGroupUtilization, Readiness } from '#models/progress/muscles.ts';
import { readinessOf } from '#models/progress/muscles.ts';

const push: readonly MuscleGroup[] = ['chest', 'shoulders', 'triceps'];
const pull: readonly MuscleGroup[] = ['back', 'biceps'];
const legs: readonly MuscleGroup[] = ['quads', 'hamstrings', 'calves', 'abs', 'glutes', 'obliques'];

/**
 * `upper` and `full` are put together from the three lists above, so a muscle added to `push`
 * reaches both. The `Record` type requires an entry for each focus.
 */
const muscles: Readonly<Record<TargetWorkoutType, readonly MuscleGroup[]>> = {
  push,
  pull,
  legs,
  upper: [...push, ...pull],
  full: [...push, ...pull, ...legs],
};

/** Returns the readiness of the muscles that a workout with this focus trains. */
export const focusMuscles = (
  readiness: readonly MuscleGroupUtilization[] = [],
  focus: TargetWorkoutType | undefined,
): readonly MuscleGroupUtilization[] =>
  focus ? readiness.filter(({ muscleGroup }) => muscles[focus].includes(muscleGroup)) : [];

const readinessTexts: Readonly<Record<Readiness, string>> = {
  fatigued: commonTexts.fatigued,
  recovering: commonTexts.recovering,
  ready: commonTexts.fresh,
};

/** Returns the readiness of the least rested muscle as text. */
export function readinessText(muscles: readonly MuscleGroupUtilization[]): string | undefined {
  // `Math.min` without arguments gives `Infinity`, which would be rated like a real value.
  if (muscles.length === 0) return undefined;
  // The lowest value decides: of 90, 40 and 75, only 40 is rated.
  const min = Math.min(...muscles.map(({ value }) => value));
  return readinessTexts[readinessOf(min)];
}

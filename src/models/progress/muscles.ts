/*
 * Declares how much a muscle group has been used, and sorts a percentage into one of three levels
 * of readiness.
 */
import { MuscleGroup } from '../catalogue/traits.ts';
import { real } from '../kernel/codecs.ts';
import type { Shape } from '../kernel/record.ts';
import { record } from '../kernel/record.ts';

const muscleGroupUtilizationFields = {
  muscleGroup: MuscleGroup,
  value: real,
};
export interface MuscleGroupUtilization extends Shape<typeof muscleGroupUtilizationFields> {}
export const MuscleGroupUtilization = record<MuscleGroupUtilization>(
  'MuscleGroupUtilization',
  muscleGroupUtilizationFields,
);

export type Readiness = 'fatigued' | 'recovering' | 'ready';

/** Converts the server's percentage to a level of readiness. */
export function readinessOf(percent: number): Readiness {
  // Each limit belongs to the level above it: 24.9 is fatigued, 25 is recovering, and 75 is ready.
  // Values outside 0 to 100 are accepted.
  if (percent < 25) return 'fatigued';
  return percent < 75 ? 'recovering' : 'ready';
}

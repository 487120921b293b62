/*
 * Defines the choices from which a workout is generated. All three are required, whereas a
 * `DraftWorkout` may lack the target duration and type.
 */
import { Level } from '../catalogue/traits.ts';
import { TargetWorkoutType } from '../catalogue/workout.ts';
import { integer } from '../kernel/codecs.ts';
import type { Shape } from '../kernel/record.ts';
import { record } from '../kernel/record.ts';

const workoutGeneratorParamsFields = {
  targetDuration: integer,
  targetWorkoutType: TargetWorkoutType,
  level: Level,
};
export interface WorkoutGeneratorParams extends Shape<typeof workoutGeneratorParamsFields> {}
export const WorkoutGeneratorParams = record<WorkoutGeneratorParams>(
  'WorkoutGeneratorParams',
  workoutGeneratorParamsFields,
);

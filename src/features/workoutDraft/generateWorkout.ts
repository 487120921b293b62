/*
 * Asks the server for a workout that fits the chosen duration, type and level, and parses the
 * response into a `Workout`. The draft stays untouched: callers such as `regenerate` fill it with
 * the result.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { readBody } from '#api/request/response.ts';
import { Level } from '#models/catalogue/traits.ts';
import { TargetWorkoutType, Workout } from '#models/catalogue/workout.ts';

export interface GeneratorOptions {
  readonly targetDuration?: number | undefined;
  readonly targetWorkoutType?: TargetWorkoutType | undefined;
  readonly level?: Level | undefined;
}

/** Requests a generated workout. `targetDuration` is in seconds. */
export async function generateWorkout({
  targetDuration,
  targetWorkoutType,
  level,
}: GeneratorOptions): Promise<Workout> {
  // Options that aren't set stay undefined, and skip the conversion by `write`.
  const response = await apiPost(endpoints.workoutBuilder, {
    body: {
      targetDuration,
      targetWorkoutType: targetWorkoutType && TargetWorkoutType.write(targetWorkoutType),
      level: level && Level.write(level),
    },
  });
  return readBody(response, Workout);
}

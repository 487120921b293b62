/*
 * Asks the server to put together a workout from the member's wishes and reads the answer as a
 * Workout. The wishes are all optional, and nothing is stored here: callers put the result into
 * the draft themselves.
 */
import { endpoints } from '#api/endpoints.ts';
import { bodyOf } from '#api/request/answer.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { Level } from '#models/catalogue/traits.ts';
import { TargetWorkoutType, Workout } from '#models/catalogue/workout.ts';

export interface GeneratorWishes {
  readonly targetDuration?: number | undefined;
  readonly targetWorkoutType?: TargetWorkoutType | undefined;
  readonly level?: Level | undefined;
}

/** Requests a generated workout. `targetDuration` is in seconds. */
export async function generateWorkout({
  targetDuration,
  targetWorkoutType,
  level,
}: GeneratorWishes): Promise<Workout> {
  // Type and level are converted by their models' write, but a wish that is undefined stays
  // undefined and is not converted.
  const answer = await apiPost(endpoints.workoutBuilder, {
    body: {
      targetDuration,
      targetWorkoutType: targetWorkoutType && TargetWorkoutType.write(targetWorkoutType),
      level: level && Level.write(level),
    },
  });
  return bodyOf(answer, Workout);
}

import { endpoints } from '#api/endpoints.ts';
import { bodyOf, isSuccess } from '#api/request/answer.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { Level } from '#models/catalogue/traits.ts';
import { TargetWorkoutType, Workout } from '#models/catalogue/workout.ts';
import { isJsonObject } from '#models/kernel/json.ts';

export interface GeneratorWishes {
  readonly targetDuration?: number | undefined;
  readonly targetWorkoutType?: TargetWorkoutType | undefined;
  readonly level?: Level | undefined;
}

/** Has the cloud put a workout together, of so many seconds. Nothing if it can't. */
export async function generateWorkout({
  targetDuration,
  targetWorkoutType,
  level,
}: GeneratorWishes): Promise<Workout | undefined> {
  const answer = await apiPost(endpoints.workoutBuilder, {
    body: {
      targetDuration,
      targetWorkoutType: targetWorkoutType && TargetWorkoutType.write(targetWorkoutType),
      level: level && Level.write(level),
    },
  });
  return isSuccess(answer) && isJsonObject(answer.body) ? bodyOf(answer, Workout) : undefined;
}

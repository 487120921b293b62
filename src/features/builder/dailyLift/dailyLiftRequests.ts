import { endpoints } from '#api/endpoints.ts';
import { bodyOf, isSuccess, succeeded } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { WorkoutGeneratorParams } from '#models/builder/generator.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { list } from '#models/kernel/collections.ts';

/** Today's, unless it is another one. Throws if there is none. */
export async function loadDailyLift(id?: string): Promise<Workout | undefined> {
  let workoutId = id;
  if (workoutId === undefined) {
    const found = await apiRequest(endpoints.userWorkouts, { query: { types: 'DailyLift' } });
    workoutId = bodyOf(found, list(Workout))[0]?.id;
  }
  if (workoutId === undefined) return undefined;
  const answer = await apiRequest(endpoints.userWorkout, { params: { id: workoutId } });
  return bodyOf(answer, Workout);
}

/** Which muscles it works, and for which wishes it was made. */
export async function loadDailyLiftExtras(userId: string, workoutId: string | undefined) {
  if (workoutId === undefined) return undefined;
  const [wishes] = await Promise.all([
    apiRequest(endpoints.workoutGeneratorParams, { params: { userId, workoutId } }),
    apiRequest(endpoints.workoutMuscleUtilization, { params: { workoutId } }),
  ]);
  return isSuccess(wishes) ? bodyOf(succeeded(wishes), WorkoutGeneratorParams) : undefined;
}

export const loadReadiness = (userId: string) =>
  apiRequest(endpoints.muscleReadiness, { params: { userId } });

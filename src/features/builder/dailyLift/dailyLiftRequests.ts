import { endpoints } from '#api/endpoints.ts';
import { bodyOf, isSuccess, succeeded } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { WorkoutGeneratorParams } from '#models/builder/generator.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { list } from '#models/kernel/collections.ts';
import { selectFromStore } from '#store/appStore.ts';

const requestDailyLift = (cache = false) =>
  apiRequest(endpoints.userWorkouts, { query: { types: 'DailyLift' }, cache });

/** For whoever only has to know that there is one. */
export async function loadMissingDailyLift(): Promise<void> {
  if (selectFromStore((state) => state.dailyLift) === undefined) await requestDailyLift(true);
}

/** Which of the member's workouts is today's, if there is one. Throws if nobody can say. */
export const findDailyLiftId = async (): Promise<string | undefined> =>
  bodyOf(await requestDailyLift(), list(Workout))[0]?.id;

/** Today's workout as a whole, or another day's by its id. */
export async function loadDailyLift(id?: string): Promise<Workout | undefined> {
  const workoutId = id ?? (await findDailyLiftId());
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

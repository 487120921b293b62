import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccess, isSuccess, readBody } from '#api/request/response.ts';
import { WorkoutGeneratorParams } from '#models/builder/generator.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { list } from '#models/kernel/collections.ts';
import { selectFromStore } from '#store/appStore.ts';

const requestDailyLift = (cache = false) =>
  apiRequest(endpoints.userWorkouts, { query: { types: 'DailyLift' }, cache });

/** Loads the daily lift if it isn't in the store. The response may come from the cache. */
export async function loadMissingDailyLift(): Promise<void> {
  if (selectFromStore((state) => state.dailyLift) === undefined) await requestDailyLift(true);
}

/** Returns the id of today's workout. Undefined if there is none. Throws if the request fails. */
export const findDailyLiftId = async (): Promise<string | undefined> =>
  readBody(await requestDailyLift(), list(Workout))[0]?.id;

/** Loads the details of the workout with this id, or of today's. */
export async function loadDailyLift(id?: string): Promise<Workout | undefined> {
  const workoutId = id ?? (await findDailyLiftId());
  if (workoutId === undefined) return undefined;
  const response = await apiRequest(endpoints.userWorkout, { params: { id: workoutId } });
  return readBody(response, Workout);
}

/**
 * Loads the muscles that the workout trains, and returns the settings that it was generated with.
 */
export async function loadDailyLiftExtras(userId: string, workoutId: string | undefined) {
  if (workoutId === undefined) return undefined;
  const [response] = await Promise.all([
    apiRequest(endpoints.workoutGeneratorParams, { params: { userId, workoutId } }),
    apiRequest(endpoints.workoutMuscleUtilization, { params: { workoutId } }),
  ]);
  return isSuccess(response)
    ? readBody(assertSuccess(response), WorkoutGeneratorParams)
    : undefined;
}

export const loadReadiness = (userId: string) =>
  apiRequest(endpoints.muscleReadiness, { params: { userId } });

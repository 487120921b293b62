import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { isNotFound, readBody } from '#api/request/response.ts';
import { Workout } from '#models/catalogue/workout.ts';

/** Loads the current version of a custom workout. Undefined if it was deleted. */
export async function loadOwnWorkout(id: string): Promise<Workout | undefined> {
  const response = await apiRequest(endpoints.userWorkout, { params: { id } });
  if (isNotFound(response)) return undefined;
  const workout = readBody(response, Workout);
  return workout.publishState === 'archived' ? undefined : workout;
}

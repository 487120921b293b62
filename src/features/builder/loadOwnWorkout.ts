import { endpoints } from '#api/endpoints.ts';
import { bodyOf, isNotFound } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { Workout } from '#models/catalogue/workout.ts';

/** Loads the current version of a custom workout. Undefined if it was deleted. */
export async function loadOwnWorkout(id: string): Promise<Workout | undefined> {
  const answer = await apiRequest(endpoints.userWorkout, { params: { id } });
  if (isNotFound(answer)) return undefined;
  const workout = bodyOf(answer, Workout);
  return workout.publishState === 'archived' ? undefined : workout;
}

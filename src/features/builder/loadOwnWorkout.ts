import { endpoints } from '#api/endpoints.ts';
import { bodyOf, isNotFound } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { Workout } from '#models/catalogue/workout.ts';

/** One of the member's own workouts as it is by now; nothing if they have deleted it. */
export async function loadOwnWorkout(id: string): Promise<Workout | undefined> {
  const answer = await apiRequest(endpoints.userWorkout, { params: { id } });
  if (isNotFound(answer)) return undefined;
  const workout = bodyOf(answer, Workout);
  return workout.publishState === 'archived' ? undefined : workout;
}

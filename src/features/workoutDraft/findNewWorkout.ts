import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { loadAllPages, offsetPages } from '#api/request/pagination.ts';
import type { AppState } from '#models/AppState.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { selectFromStore } from '#store/appStore.ts';

/**
 * Loads the ids of all custom workouts of the member. `findNewWorkout` needs those from before a new
 * one is sent, to distinguish it from older ones with the same title.
 */
export async function loadOwnWorkoutIds(): Promise<ReadonlySet<string>> {
  await loadAllPages(offsetPages((headers) => apiRequest(endpoints.userWorkouts, { headers })));
  return new Set(selectFromStore((state) => state.userWorkouts)?.map(({ id = '' }) => id));
}

/** Returns a custom workout that the server has created although its response was lost. */
export const findNewWorkout = (
  { userWorkouts }: AppState,
  title: string | undefined,
  otherIds: ReadonlySet<string>,
): Workout | undefined =>
  userWorkouts?.find((one) => one.title === title && !otherIds.has(one.id ?? ''));

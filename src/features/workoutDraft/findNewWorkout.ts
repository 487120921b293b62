import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccess } from '#api/request/response.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { selectFromStore } from '#store/appStore.ts';

const PAGE_SIZE = 50;

/** Loads the first page of the member's custom workouts. The server lists the newest first. */
export const loadNewestWorkouts = (): Promise<ApiResponse> =>
  apiRequest(endpoints.userWorkouts, {
    headers: { 'pg-limit': String(PAGE_SIZE), 'pg-offset': '0' },
  });

/**
 * Loads the newest custom workouts, and returns the ids of all that the store has. `findNewWorkout`
 * needs those from before a new one is sent, to distinguish it from others with the same title.
 */
export async function loadOwnWorkoutIds(): Promise<ReadonlySet<string>> {
  assertSuccess(await loadNewestWorkouts());
  return new Set(selectFromStore((state) => state.userWorkouts)?.map(({ id = '' }) => id));
}

/**
 * Returns a custom workout that the server has created although its response was lost. Only searches
 * the newest ones: `otherIds` may lack older workouts, which load when the member scrolls.
 */
export const findNewWorkout = (
  { userWorkouts }: AppState,
  title: string | undefined,
  otherIds: ReadonlySet<string>,
): Workout | undefined =>
  userWorkouts
    ?.slice(0, PAGE_SIZE)
    .find((one) => one.title === title && !otherIds.has(one.id ?? ''));

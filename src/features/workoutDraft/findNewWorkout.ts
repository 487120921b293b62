import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { isSuccess } from '#api/request/response.ts';
import type { AppState } from '#models/AppState.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { selectFromStore } from '#store/appStore.ts';

/**
 * Returns the ids of the member's custom workouts. Undefined if their list is not in the store and
 * fails to load.
 */
export async function loadOwnWorkoutIds(): Promise<ReadonlySet<string> | undefined> {
  // Without a total, the store only has the workouts that the member has edited.
  const isLoaded = selectFromStore((state) => state.totalUserWorkouts !== undefined);
  if (!isLoaded && !isSuccess(await apiRequest(endpoints.userWorkouts))) return undefined;
  return new Set(selectFromStore((state) => state.userWorkouts)?.map(({ id = '' }) => id));
}

/**
 * Returns a custom workout that the server has created although its response was lost. The ids of
 * the others distinguish it from older workouts with the same title. Without them, returns
 * undefined.
 */
export const findNewWorkout = (
  { userWorkouts }: AppState,
  title: string | undefined,
  otherIds: ReadonlySet<string> | undefined,
): Workout | undefined =>
  otherIds && userWorkouts?.find((one) => one.title === title && !otherIds.has(one.id ?? ''));

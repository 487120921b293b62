import type { AppState } from '#models/AppState.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { selectFromStore } from '#store/appStore.ts';

export const ownWorkoutIds = (): ReadonlySet<string> =>
  new Set(selectFromStore((state) => state.userWorkouts)?.map(({ id = '' }) => id));

/**
 * Returns a custom workout that the server has created although its response was lost. The ids of
 * the others distinguish it from older workouts with the same title.
 */
export const findNewWorkout = (
  { userWorkouts }: AppState,
  title: string | undefined,
  otherIds: ReadonlySet<string>,
): Workout | undefined =>
  userWorkouts?.find((one) => one.title === title && !otherIds.has(one.id ?? ''));

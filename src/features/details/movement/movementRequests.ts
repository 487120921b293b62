/*
 * Requests the data for a movement's page. loadMovementExtras returns just the two tile responses,
 * and withMovement turns them into totals and functions that load further pages. The page reads
 * the other answers from the store.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { offsetPages } from '#api/request/pagination.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { restMovementId } from '#models/catalogue/movementValues.ts';
import { selectFromStore } from '#store/appStore.ts';
import type { WithMovement } from './movementView.ts';

const sources = {
  programs: endpoints.programsWithMovement,
  workouts: endpoints.workoutsWithMovement,
};
type Source = keyof typeof sources;

export const loadMovement = (movementId: string) =>
  apiRequest(endpoints.movement, { params: { movementId } });

const loadTiles = (source: Source, id: string) => apiRequest(sources[source], { params: { id } });

/**
 * Loads the additional data of a movement's page. Returns the responses with the programs and
 * workouts that contain the movement.
 */
export async function loadMovementExtras(userId: string, movementId: string) {
  const ofMember = { userId };
  // Starts both requests without waiting, so that they run alongside those below. The order,
  // programs before workouts, is the one that withMovement expects.
  const tiles = Promise.all([loadTiles('programs', movementId), loadTiles('workouts', movementId)]);
  // The movement may not be in the store yet. Both values are undefined then.
  const { muscleGroups, isGeneric } =
    selectFromStore((state) => state.movements?.get(movementId)) ?? {};
  // Only a list that is known to be empty rules the request out. For a movement that isn't in the
  // store, `undefined !== 0` is true and the muscles are requested.
  const worksMuscles = muscleGroups?.length !== 0 && movementId !== restMovementId;
  await Promise.all([
    apiRequest(endpoints.completedWorkouts, { params: ofMember, cache: true }),
    apiRequest(endpoints.completedPrograms, { params: ofMember, cache: true }),
    worksMuscles && apiRequest(endpoints.movementMuscleUtilization, { params: { movementId } }),
    !isGeneric &&
      apiRequest(endpoints.movementSummaryStatistics, { params: { userId, movementId } }),
  ]);
  return tiles;
}

/**
 * A missing header counts as 0, and so does one that isn't a number, because `|| 0` replaces NaN.
 * A header of "42" gives 42.
 */
const totalOf = (response: ApiResponse | undefined): number =>
  Number(response?.headers['pg-total'] ?? 0) || 0;

/**
 * Returns the number of programs and workouts that contain the movement, and functions that load
 * all of them.
 */
export function withMovement(
  movementId: string,
  [programs, workouts]: readonly ApiResponse[] = [],
): WithMovement {
  const of = (source: Source, first: ApiResponse | undefined) => {
    // The same id goes into the query of each page request and, as `groupId`, to the row of tiles.
    const tileGroupId = `${movementId}  ${source}`;
    const loadPage = offsetPages((headers) =>
      apiRequest(sources[source], { params: { id: movementId }, headers, query: { tileGroupId } }),
    );
    return { total: totalOf(first), groupId: tileGroupId, loadPage };
  };
  return { programs: of('programs', programs), workouts: of('workouts', workouts) };
}

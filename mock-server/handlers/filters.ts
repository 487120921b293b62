/*
 * Filters, searches and sorts the tiles of workouts and programs. Each list handler first builds
 * all tiles of its kind and hands them to `listTiles`. That function either returns the contents
 * of a shelf or checks the query, keeps the tiles that pass, sorts them and cuts out a page. The
 * member's favorites, history and enrollments are only read.
 */
import { endpoints } from '#api/endpoints.ts';
import { CUSTOM_WORKOUTS } from '#models/catalogue/filterItemIds.ts';
import { FilterOption } from '#models/catalogue/filters.ts';
import { Tile } from '#models/catalogue/tile.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { chosenFilters, filterOptions, unknownFilters } from '../data/catalogue/filters.ts';
import { randomFrom } from '../data/random.ts';
import { groupTiles } from './explore.ts';
import type { MockRequest, MockResponse } from './handler.ts';
import { errorResponse, handler, jsonListResponse } from './handler.ts';
import { page } from './paging.ts';
import { programTile, workoutTile } from './tiles.ts';

/**
 * Gives the id under which favorites and completed content are looked up. The workout id wins if a
 * tile has both.
 */
const contentIdOf = ({ workoutId, programId }: Tile): string | undefined => workoutId ?? programId;

/** Returns the popularity of a workout or program. */
const trendOf = (tile: Tile): number => randomFrom(`trend ${contentIdOf(tile)}`).next();

/**
 * Follows the contract of array sorting: a negative result puts `one` first.
 */
type Order = (one: Tile, other: Tile) => number;
/**
 * The keys are the accepted values of `SortBy` and also appear in the error message. A missing
 * date or duration counts as 0, so such tiles come last in "Newest" and "Longest" but first in
 * "Quickest".
 */
const orders: Readonly<Record<string, Order>> = {
  Newest: (one, other) => (other.publishedAt ?? 0) - (one.publishedAt ?? 0),
  Quickest: (one, other) => (one.duration ?? 0) - (other.duration ?? 0),
  Longest: (one, other) => (other.duration ?? 0) - (one.duration ?? 0),
  HighTrend: (one, other) => trendOf(other) - trendOf(one),
};

/**
 * Returns a function that checks if a tile matches one selected item of each option, and no
 * excluded item.
 */
function passes({ db, member, query }: MockRequest): (tile: Tile) => boolean {
  const { catalogue } = db;
  // Choices are grouped by option. With items A and B of one option and C of another, a tile needs
  // A or B, and also C. Without ids there are no groups, and every tile passes this part.
  const wanted = chosenFilters(query.getAll('ids'));
  // The groups are flattened because a single excluded item is enough to reject a tile.
  const excluded = chosenFilters(query.getAll('excludeIds')).flat();
  const words = (query.get('searchText') ?? '').toLowerCase().split(' ');
  const coachId = query.get('CoachId');
  const favorites = new Set(member.favorites.map(({ contentId }) => contentId));
  // A workout counts as completed as soon as the history has an entry for it. A program needs an
  // enrollment with the status "completed", so an ended one doesn't count.
  const completed = new Set([
    ...member.history.map(({ workoutId }) => workoutId),
    ...member.enrollments.flatMap((one) => (one.status === 'completed' ? one.programId : [])),
  ]);
  // A missing key sets no condition, while "false" asks for tiles that are not completed or not
  // favorites. `MobileFriendly` is compared separately below because its "false" must not exclude
  // anything.
  const agrees = (key: string, value: boolean) =>
    !query.has(key) || query.get(key) === String(value);
  return (tile) =>
    wanted.every((choices) => choices.some(({ keeps }) => keeps(tile, catalogue))) &&
    !excluded.some(({ keeps }) => keeps(tile, catalogue)) &&
    words.every((word) => tile.title?.toLowerCase().includes(word)) &&
    (coachId === null || tile.coachName === catalogue.coach(coachId)?.name) &&
    agrees('Completed', completed.has(contentIdOf(tile) ?? '')) &&
    agrees('Favorited', favorites.has(contentIdOf(tile))) &&
    (query.get('MobileFriendly') !== 'true' || tile.mobileFriendly === true);
}

/**
 * Returns the tiles that match the query. For suggestions, the app itself sends queries with fewer
 * filters.
 */
function listTiles(request: MockRequest, all: readonly Tile[]): MockResponse {
  const { db, member, query } = request;
  const groupId = query.get('tileGroupId');
  // A shelf is returned whole, in its own order, and the other filters and `SortBy` are ignored.
  // Groups from the search have no shelf, so their ids continue to the query below.
  if (groupId !== null && !groupId.startsWith('found-'))
    return page(request, Tile, groupTiles(db, member, groupId));
  const sortBy = query.get('SortBy') ?? 'Newest';
  const order = orders[sortBy];
  if (!order)
    return errorResponse(`Unknown SortBy ${sortBy}. Use one of ${Object.keys(orders).join(', ')}.`);
  // Both lists are checked before filtering, so a mistyped id gives an error that names it instead
  // of a puzzling result.
  const unknown = unknownFilters([...query.getAll('ids'), ...query.getAll('excludeIds')]);
  if (unknown.length > 0) return errorResponse(`Unknown filter items: ${unknown.join(', ')}`);
  const chosen = all.filter(passes(request));
  return page(request, Tile, chosen.toSorted(order));
}

function workoutTiles({ db: { catalogue }, member, query }: MockRequest, inPrograms: boolean) {
  // Comparing the two booleans lets one filter serve both endpoints: it keeps the workouts of
  // programs if `inPrograms` is true, and the standalone ones otherwise.
  const published = catalogue.workouts.filter(
    ({ programId }) => (programId !== undefined) === inPrograms,
  );
  // This item switches the source to the member's own workouts instead of narrowing the catalogue.
  // The result still goes through the filters in `passes`.
  const isOwnWanted = query.getAll('ids').includes(CUSTOM_WORKOUTS);
  const workouts: readonly Workout[] = isOwnWanted ? member.customWorkouts : published;
  return workouts.map((workout) => workoutTile(catalogue, workout));
}

export const filterHandlers = [
  handler(endpoints.workoutFilterOptions, 'get', () =>
    jsonListResponse(FilterOption, filterOptions('workoutOption')),
  ),
  handler(endpoints.programFilterOptions, 'get', () =>
    jsonListResponse(FilterOption, filterOptions('programOption')),
  ),
  handler(endpoints.workoutFilter, 'get', (request) =>
    listTiles(request, workoutTiles(request, false)),
  ),
  handler(endpoints.programWorkoutFilter, 'get', (request) =>
    listTiles(request, workoutTiles(request, true)),
  ),
  handler(endpoints.programFilter, 'get', (request) => {
    const { catalogue } = request.db;
    return listTiles(
      request,
      catalogue.programs.map((program) => programTile(catalogue, program)),
    );
  }),
];

/*
 * Stores what the member sees when exploring: groups of tiles, search and filter results, filter
 * options and favorites. Many rows just replace a field with the decoded body. The others depend
 * on the request: a search counts only while its text is current, a list of tiles can be a page of
 * a group, and changes of favorites are taken from what was sent. The tiles of single groups are
 * collected in `overflowTiles` under the id of the group.
 */
import { Favorite } from '#models/catalogue/favorite.ts';
import { FilterOption } from '#models/catalogue/filters.ts';
import { Tile, TileGroup } from '#models/catalogue/tile.ts';
import { list } from '#models/kernel/collections.ts';
import { change } from '#models/kernel/record.ts';
import { removeWhere, replaceOrPrepend } from '#store/changes/lists.ts';
import { setEntryAsLatest } from '#store/changes/maps.ts';
import { mergeOverflowTiles } from '#store/changes/overflowTiles.ts';
import { endpoints } from '../endpoints.ts';
import { reduceFilterResults } from './filters.ts';
import { pageHeader, pathParam, queryParam } from './parts.ts';
import { first, ifPresent, mapped } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { addUnder, on, putUnder, replace } from './rows.ts';

const groups = list(TileGroup);

/** Stores the search results, unless the member has changed the text in the meantime. */
const exploreSearch: ResponseReducer = (state, exchange) =>
  queryParam(exchange, 'searchText') === state.exploreSearchText
    ? { exploreSearchTileGroups: groups.read(exchange.response.body) }
    : {};

/**
 * Replaces the tiles of the group with those received, whereas `tilesWithMovement` merges its
 * pages into the stored ones.
 */
const tileGroupDetails: ResponseReducer = (state, { response }) => {
  const { id, tiles } = TileGroup.read(response.body);
  return { overflowTiles: setEntryAsLatest(state.overflowTiles, id, tiles) };
};

/** Stores the workouts or programs that contain a movement, either all or a page of them. */
const tilesWithMovement =
  (field: 'programsWithMovement' | 'workoutsWithMovement'): ResponseReducer =>
  (state, exchange) => {
    // This parameter tells the two uses apart. Without it, the response is stored in `field`. With
    // it, the response is a page of that group, and `field` isn't touched.
    const groupId = queryParam(exchange, 'tileGroupId');
    if (groupId === undefined) return putUnder(field, 'id', list(Tile))(state, exchange);
    const page = list(Tile).read(exchange.response.body);
    // The position of the page comes from the response header `pg-offset`. Without this header the
    // page counts as the first, at offset 0.
    return mergeOverflowTiles(state, groupId, page, pageHeader(exchange, 'pg-offset') ?? 0);
  };

/** Adds the name of the option to each of its items. */
const filterOptions = mapped(list(FilterOption), (options) =>
  options.map((option) =>
    change(option, {
      items: option.items.map((item) => change(item, { optionName: option.name })),
    }),
  ),
);

/** Adds the new favorite before the list is reloaded. */
const saved: ResponseReducer = ({ favorites }, { request }) => {
  // The favorite is read from the request, so the result doesn't depend on what the server sends
  // back.
  const favorite = Favorite.read(request.body);
  // Favorites are compared by `contentId` alone. Saving the same content twice replaces the entry
  // and doesn't add a second one.
  const isSame = ({ contentId }: Favorite) => contentId === favorite.contentId;
  return { favorites: replaceOrPrepend(favorites, isSame, favorite) };
};

/**
 * The path parameter is called `favoriteId`, but it is compared with `contentId`, the same key
 * that `saved` uses.
 */
const unsaved: ResponseReducer = ({ favorites }, { request }) => {
  const id = pathParam(request, 'favoriteId');
  return { favorites: removeWhere(favorites, ({ contentId }) => contentId === id) };
};

/**
 * The endpoint `favorites` has one row for loading the list and one for adding to it, so the
 * method is needed to tell them apart. The groups of workouts and of on-the-go workouts are read
 * with `ifPresent`, which allows for a response without them.
 */
export const exploreRows = [
  on(endpoints.tileGroups, replace('tileGroups', groups)),
  on(endpoints.tileGroupDetails, tileGroupDetails),
  on(endpoints.programTileGroups, replace('exploreProgramTileGroups', groups)),
  on(endpoints.personalizedTileGroups, replace('explorePersonalizedTileGroups', groups)),
  on(endpoints.workoutTileGroups, replace('exploreWorkoutTileGroups', ifPresent(groups))),
  on(endpoints.onTheGoTileGroups, replace('exploreOnTheGoTileGroups', ifPresent(groups))),
  on(endpoints.exploreSearch, exploreSearch),
  on(
    endpoints.coachGreatestHits,
    addUnder('greatestProgramsWithCoach', 'coachId', first(TileGroup)),
  ),
  on(
    endpoints.coachTrendingWorkouts,
    addUnder('trendingWorkoutsWithCoach', 'coachId', first(TileGroup)),
  ),
  on(endpoints.programsWithMovement, tilesWithMovement('programsWithMovement')),
  on(endpoints.workoutsWithMovement, tilesWithMovement('workoutsWithMovement')),
  on(endpoints.workoutFilter, reduceFilterResults('workout', 'onTheGoWorkout')),
  on(
    endpoints.programWorkoutFilter,
    reduceFilterResults('programWorkout', 'onTheGoProgramWorkout'),
  ),
  on(endpoints.programFilter, reduceFilterResults('program')),
  on(endpoints.workoutFilterOptions, replace('workoutFilterOptions', filterOptions)),
  on(endpoints.programFilterOptions, replace('programFilterOptions', filterOptions)),
  on(endpoints.favorites, replace('favorites', list(Favorite)), 'get'),
  on(endpoints.favorites, saved, 'post'),
  on(endpoints.favorite, unsaved, 'delete'),
];

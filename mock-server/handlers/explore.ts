/*
 * Builds the rows of tiles for browsing, searching and the pages of coaches. A shelf only defines
 * a row: its contents are computed for a member on each request, turned into tiles and wrapped in
 * a group. Rows on a page are cut short, while the details of a group and `groupTiles` give the
 * full contents. Nothing is stored between requests.
 */
import { endpoints } from '#api/endpoints.ts';
import type { Tile } from '#models/catalogue/tile.ts';
import { Recommendation, TileGroup } from '#models/catalogue/tile.ts';
import type { Place, Shelf } from '../data/catalogue/shelves.ts';
import { shelves } from '../data/catalogue/shelves.ts';
import type { MockDatabase } from '../data/database.ts';
import type { Member } from '../data/members/member.ts';
import type { MockRequest } from './handler.ts';
import { handler, jsonListResponse, jsonResponse, notFound } from './handler.ts';
import { programTile, tileGroup, workoutTile } from './tiles.ts';

/**
 * Limits the rows of shelves and the trending workouts of a coach. Search results and greatest
 * hits are not cut.
 */
const SHOWN = 10;

/**
 * A shelf can mix workouts and programs. The presence of the key `weeks` marks a program, so a
 * workout must not get a field of that name.
 */
const tilesOn = (
  { catalogue }: MockDatabase,
  member: Member,
  { contents }: Shelf,
): readonly Tile[] =>
  contents(catalogue, member).map((content) =>
    'weeks' in content ? programTile(catalogue, content) : workoutTile(catalogue, content),
  );

/**
 * The total is counted before the cut, so the app can tell that there is more: a shelf with 25
 * items gives 10 tiles and a total of 25.
 */
function groupOf(db: MockDatabase, member: Member, shelf: Shelf, isWhole: boolean): TileGroup {
  const { id, title, type, description, filterItemId } = shelf;
  const tiles = tilesOn(db, member, shelf);
  return {
    ...tileGroup(type, id, title, isWhole ? tiles : tiles.slice(0, SHOWN)),
    total: tiles.length,
    description,
    filterItemId,
  };
}

/** Returns all tiles of a group. Its row only shows the first ones. */
export const groupTiles = (db: MockDatabase, member: Member, groupId: string): readonly Tile[] =>
  shelves.filter(({ id }) => id === groupId).flatMap((shelf) => tilesOn(db, member, shelf));

/**
 * Takes the place first and returns the function that responds, so the list of handlers below can
 * fix the place for each endpoint.
 */
const groupsOn =
  (place: Place) =>
  ({ db, member }: MockRequest) =>
    jsonListResponse(
      TileGroup,
      shelves
        .filter(({ places }) => places.includes(place))
        .map((shelf) => groupOf(db, member, shelf, false)),
    );

function search({ db: { catalogue }, query }: MockRequest) {
  // Without a search text this gives a single empty word, which is part of any name, so everything
  // is found.
  const words = (query.get('searchText') ?? '').toLowerCase().split(' ');
  // All words must occur, in any order and also inside longer words: "leg day" finds "Day of
  // Legs". The default lets a missing title be compared without throwing.
  const fits = (name = '') => words.every((word) => name.toLowerCase().includes(word));
  // Workouts that belong to a program are left out. They are found through their program.
  const foundWorkouts = catalogue.workouts.filter(
    ({ title, programId }) => programId === undefined && fits(title),
  );
  const foundPrograms = catalogue.programs.filter(({ name }) => fits(name));
  const workoutTiles = foundWorkouts.map((workout) => workoutTile(catalogue, workout));
  const programTiles = foundPrograms.map((program) => programTile(catalogue, program));
  // The prefix "found-" matters: `listTiles` in the filter handlers recognizes it and runs a query
  // instead of looking for a shelf.
  return jsonListResponse(TileGroup, [
    tileGroup('workouts', 'found-workouts', 'Workouts', workoutTiles),
    tileGroup('programs', 'found-programs', 'Programs', programTiles),
  ]);
}

export const exploreHandlers = [
  handler(endpoints.tileGroups, 'get', groupsOn('home')),
  handler(endpoints.personalizedTileGroups, 'get', groupsOn('forYou')),
  handler(endpoints.workoutTileGroups, 'get', groupsOn('workouts')),
  handler(endpoints.programTileGroups, 'get', groupsOn('programs')),
  handler(endpoints.onTheGoTileGroups, 'get', groupsOn('onTheGo')),
  handler(endpoints.tileGroupDetails, 'get', ({ db, owner, params }) => {
    // An unknown id gives a 404 here, whereas `groupTiles` returns an empty list for it.
    const shelf = shelves.find(({ id }) => id === params['groupId']);
    return shelf ? jsonResponse(TileGroup, groupOf(db, owner, shelf, true)) : notFound;
  }),
  handler(endpoints.exploreSearch, 'get', search),
  handler(endpoints.recommendations, 'get', ({ db }) =>
    jsonListResponse(
      Recommendation,
      db.catalogue.programs
        .slice(0, 3)
        .map(({ id }) => Recommendation.make({ type: 'program', programId: id })),
    ),
  ),
  handler(endpoints.coachTrendingWorkouts, 'get', ({ db: { catalogue }, params }) => {
    const id = params['coachId']!;
    const own = catalogue.workouts.filter((one) => one.coachId === id && !one.programId);
    const tiles = own.slice(0, SHOWN).map((workout) => workoutTile(catalogue, workout));
    return jsonListResponse(TileGroup, [
      tileGroup('workouts', `trending-${id}`, 'Trending', tiles),
    ]);
  }),
  handler(endpoints.coachGreatestHits, 'get', ({ db: { catalogue }, params }) => {
    const id = params['coachId']!;
    const own = catalogue.programs.filter(({ coachId }) => coachId === id);
    const tiles = own.map((program) => programTile(catalogue, program));
    return jsonListResponse(TileGroup, [
      tileGroup('programs', `hits-${id}`, 'Greatest Hits', tiles),
    ]);
  }),
];

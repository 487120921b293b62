/*
 * Builds the rows of tiles for browsing workouts and programs, the search results and the lists of
 * a coach. Shelves define what a row holds; tilesOn turns their contents into tiles and groupOf
 * wraps these into a TileGroup, cut short for overview pages and whole for the details of one
 * group. Search and the coach lists skip the shelves and filter the catalogue directly. Nothing
 * here changes any state.
 */
import { endpoints } from '#api/endpoints.ts';
import type { Tile } from '#models/catalogue/tile.ts';
import { Recommendation, TileGroup } from '#models/catalogue/tile.ts';
import type { Place, Shelf } from '../worlds/catalogue/shelves.ts';
import { shelves } from '../worlds/catalogue/shelves.ts';
import type { Member } from '../worlds/members/member.ts';
import type { World } from '../worlds/world.ts';
import type { Call } from './row.ts';
import { answer, notFound, say, sayAll } from './row.ts';
import { programTile, tileGroup, workoutTile } from './tiles.ts';

const SHOWN = 10;

/**
 * A shelf can mix programs and workouts. The presence of the key 'weeks' tells them apart, so
 * workouts must not get a property of that name.
 */
const tilesOn = ({ catalogue }: World, member: Member, { contents }: Shelf): readonly Tile[] =>
  contents(catalogue, member).map((content) =>
    'weeks' in content ? programTile(catalogue, content) : workoutTile(catalogue, content),
  );

function groupOf(world: World, member: Member, shelf: Shelf, isWhole: boolean): TileGroup {
  const { id, title, type, description, filterItemId } = shelf;
  const tiles = tilesOn(world, member, shelf);
  // The total counts the tiles before the cut: a shelf of 25 shows 10 in its row but reports 25.
  // These fields follow the spread so that they win over those of tileGroup.
  return {
    ...tileGroup(type, id, title, isWhole ? tiles : tiles.slice(0, SHOWN)),
    total: tiles.length,
    description,
    filterItemId,
  };
}

/** Returns all tiles of a group. Its row only shows the first ones. */
export const groupTiles = (world: World, member: Member, groupId: string): readonly Tile[] =>
  shelves.filter(({ id }) => id === groupId).flatMap((shelf) => tilesOn(world, member, shelf));

/**
 * Takes the place first and returns the handler, so that each endpoint below only names its place.
 * A shelf can appear in several places.
 */
const groupsOn =
  (place: Place) =>
  ({ world, member }: Call) =>
    sayAll(
      TileGroup,
      shelves
        .filter(({ places }) => places.includes(place))
        .map((shelf) => groupOf(world, member, shelf, false)),
    );

function search({ world: { catalogue }, query }: Call) {
  // Without a search text this gives a single empty word, which every name includes, so everything
  // is found. Double spaces are harmless for the same reason.
  const words = (query.get('searchText') ?? '').toLowerCase().split(' ');
  // All words must occur, in any order and also inside longer words: "day leg" fits "Legs Every
  // Day".
  const fits = (name = '') => words.every((word) => name.toLowerCase().includes(word));
  // Workouts that belong to a program are left out; their program can be found by its own name.
  const foundWorkouts = catalogue.workouts.filter(
    ({ title, programId }) => programId === undefined && fits(title),
  );
  const foundPrograms = catalogue.programs.filter(({ name }) => fits(name));
  const workoutTiles = foundWorkouts.map((workout) => workoutTile(catalogue, workout));
  const programTiles = foundPrograms.map((program) => programTile(catalogue, program));
  return sayAll(TileGroup, [
    tileGroup('workouts', 'found-workouts', 'Workouts', workoutTiles),
    tileGroup('programs', 'found-programs', 'Programs', programTiles),
  ]);
}

export const exploreAnswers = [
  answer(endpoints.tileGroups, 'get', groupsOn('home')),
  answer(endpoints.personalizedTileGroups, 'get', groupsOn('forYou')),
  answer(endpoints.workoutTileGroups, 'get', groupsOn('workouts')),
  answer(endpoints.programTileGroups, 'get', groupsOn('programs')),
  answer(endpoints.onTheGoTileGroups, 'get', groupsOn('onTheGo')),
  answer(endpoints.tileGroupDetails, 'get', ({ world, owner, params }) => {
    // Looks through all shelves, whatever their place.
    const shelf = shelves.find(({ id }) => id === params['groupId']);
    return shelf ? say(TileGroup, groupOf(world, owner, shelf, true)) : notFound;
  }),
  answer(endpoints.exploreSearch, 'get', search),
  answer(endpoints.recommendations, 'get', ({ world }) =>
    sayAll(
      Recommendation,
      world.catalogue.programs
        .slice(0, 3)
        .map(({ id }) => Recommendation.make({ type: 'program', programId: id })),
    ),
  ),
  answer(endpoints.coachTrendingWorkouts, 'get', ({ world: { catalogue }, params }) => {
    const id = params['coachId']!;
    // Keeps the order of the catalogue, of which the first ten are shown.
    const own = catalogue.workouts.filter((one) => one.coachId === id && !one.programId);
    const tiles = own.slice(0, SHOWN).map((workout) => workoutTile(catalogue, workout));
    return sayAll(TileGroup, [tileGroup('workouts', `trending-${id}`, 'Trending', tiles)]);
  }),
  answer(endpoints.coachGreatestHits, 'get', ({ world: { catalogue }, params }) => {
    const id = params['coachId']!;
    const own = catalogue.programs.filter(({ coachId }) => coachId === id);
    const tiles = own.map((program) => programTile(catalogue, program));
    return sayAll(TileGroup, [tileGroup('programs', `hits-${id}`, 'Greatest Hits', tiles)]);
  }),
];

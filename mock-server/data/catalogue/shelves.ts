/*
 * Defines the rows of tiles as data, each with a function that picks its contents. The helpers
 * workouts and programs turn a simple condition into such a function, and newest wraps one to sort
 * its result. Nothing is selected until contents is called with a catalogue and a member, so a row
 * reflects the state of both at that moment.
 */
import type { Program } from '#models/catalogue/program.ts';
import type { TileGroupType } from '#models/catalogue/tile.ts';
import { recommendationGroupIds, tileGroupIds } from '#models/catalogue/tileGroupIds.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { Member } from '../members/member.ts';
import type { Catalogue } from './catalogue.ts';

/**
 * One shelf can be on several pages: 'saved' is listed for both 'home' and 'forYou', with the same
 * contents.
 */
export type Place = 'home' | 'forYou' | 'workouts' | 'programs' | 'onTheGo';

/** A row of tiles on a page. Rows with a filter item link to the filtered list. */
export interface Shelf {
  readonly id: string;
  readonly title: string;
  readonly type: TileGroupType;
  readonly places: readonly Place[];
  /**
   * Only the shelf of type 'banner' has one.
   */
  readonly description?: string;
  readonly filterItemId?: string;
  /**
   * A function because some rows depend on the member. Filtered rows keep the order of the
   * catalogue, and a row can be empty, for example if nothing has been saved. If the member has no
   * level, Programs for You uses 'intermediate'.
   */
  readonly contents: (catalogue: Catalogue, member: Member) => readonly (Workout | Program)[];
}

/** Returns workouts that don't belong to a program. */
const workouts =
  (isWanted: (workout: Workout, member: Member) => boolean): Shelf['contents'] =>
  (catalogue, member) =>
    catalogue.workouts.filter(
      (workout) => workout.programId === undefined && isWanted(workout, member),
    );

/**
 * Unlike workouts, this needs no check of its own before the condition, so () => true returns the
 * whole list of programs.
 */
const programs =
  (isWanted: (program: Program, member: Member) => boolean): Shelf['contents'] =>
  (catalogue, member) =>
    catalogue.programs.filter((program) => isWanted(program, member));

/**
 * Sorts in descending order: with the values 100 and 200, 200 comes first. The sorted list is a
 * new array, so the one from the wrapped function keeps its order. Each item needs a publishedAt,
 * because subtracting a missing one gives NaN and the order would no longer be reliable.
 */
const newest =
  (contents: Shelf['contents']): Shelf['contents'] =>
  (catalogue, member) =>
    contents(catalogue, member).toSorted((one, other) => other.publishedAt! - one.publishedAt!);

/**
 * A favorite only has a content id, which can belong to a workout or a program, so the workouts
 * are tried first. An id found in neither gives an empty array, which flatMap drops. The order of
 * the favorites is kept.
 */
const saved: Shelf['contents'] = (catalogue, { favorites }) =>
  favorites.flatMap(
    ({ contentId = '' }) => catalogue.workout(contentId) ?? catalogue.program(contentId) ?? [],
  );

// The app treats the groups with UUIDs specially.
export const shelves: readonly Shelf[] = [
  {
    id: 'picked-for-you',
    title: 'Picked for You',
    type: 'workouts',
    places: ['home', 'workouts'],
    contents: workouts(({ level }, { userInfo }) => level === userInfo.level),
  },
  { id: 'saved', title: 'Saved', type: 'favorites', places: ['home', 'forYou'], contents: saved },
  {
    id: tileGroupIds.programsForYou,
    title: 'Programs for You',
    type: 'programs',
    places: ['forYou'],
    contents: programs(({ level }, { userInfo }) => level === (userInfo.level ?? 'intermediate')),
  },
  {
    id: recommendationGroupIds[0],
    title: 'Because You Like Strength',
    type: 'exploreWorkoutsRecsWithTeg',
    places: ['forYou'],
    contents: workouts(({ targetArea }) => targetArea === 'upper'),
  },
  {
    id: recommendationGroupIds[2],
    title: 'Programs That Build Muscle',
    type: 'exploreProgramsRecsWithTeg',
    places: ['forYou'],
    contents: programs(({ weeks }) => weeks > 3),
  },
  {
    id: tileGroupIds.secondOfWorkouts,
    title: 'Quick Wins',
    type: 'workouts',
    places: ['forYou', 'workouts'],
    filterItemId: 'minutes-0',
    contents: workouts(({ duration = 0 }) => duration <= 900),
  },
  {
    id: tileGroupIds.lastOfWorkouts,
    title: 'Wind Down',
    type: 'workouts',
    places: ['forYou'],
    contents: workouts(({ targetArea }) => targetArea === 'activeRecovery'),
  },
  {
    id: 'new-workouts',
    title: 'New Workouts',
    type: 'workouts',
    places: ['workouts'],
    contents: newest(workouts(() => true)),
  },
  {
    id: 'theme-of-the-month',
    title: 'Strong Backs',
    type: 'banner',
    places: ['workouts'],
    description: 'One muscle group, one month, no slouching.',
    contents: workouts(({ title = '' }) => /back|row|pull/i.test(title)),
  },
  {
    id: 'leg-days',
    title: 'Leg Days',
    type: 'workouts',
    places: ['workouts'],
    filterItemId: 'area-lower',
    contents: workouts(({ targetArea }) => targetArea === 'lower'),
  },
  {
    id: tileGroupIds.newPrograms,
    title: 'New Programs',
    type: 'programs',
    places: ['programs'],
    contents: newest(programs(() => true)),
  },
  {
    id: tileGroupIds.startingPrograms,
    title: 'A Good Place to Start',
    type: 'programs',
    places: ['programs'],
    contents: programs(({ level }) => level === 'beginner'),
  },
  {
    id: 'short-programs',
    title: 'Done in a Fortnight',
    type: 'programs',
    places: ['programs'],
    contents: programs(({ weeks }) => weeks <= 2),
  },
  {
    id: 'no-trainer-needed',
    title: 'No Trainer Needed',
    type: 'workouts',
    places: ['onTheGo'],
    contents: workouts(
      ({ mobileFriendly, targetArea }) => mobileFriendly! && targetArea !== 'activeRecovery',
    ),
  },
  {
    id: 'stretch-anywhere',
    title: 'Stretch Anywhere',
    type: 'workouts',
    places: ['onTheGo'],
    contents: workouts(
      ({ mobileFriendly, targetArea }) => mobileFriendly! && targetArea === 'activeRecovery',
    ),
  },
  {
    id: tileGroupIds.ownWorkouts,
    title: 'My Workouts',
    type: 'workouts',
    places: ['forYou'],
    // These workouts come straight from the member and not from the catalogue, so no condition
    // applies. It is the member's own array, not a copy.
    contents: (_catalogue, { customWorkouts }) => customWorkouts,
  },
];

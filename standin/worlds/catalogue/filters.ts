/*
 * Defines the filters for workouts and programs in one table and answers questions about them.
 * Each filter has a list of choices, and each choice carries both the item to show and the test
 * that a tile must pass. filterOptions turns the table into what one side offers, with ids made
 * for that side. In the other direction, chosenFilters takes selected ids from either side back to
 * the choices, and unknownFilters uses it to find ids that lead nowhere.
 */
import { FilterItem, FilterOption } from '#models/catalogue/filters.ts';
import type { Tile } from '#models/catalogue/tile.ts';
import type { Accessory, Level, TargetArea } from '#models/catalogue/traits.ts';
import { MuscleGroup } from '#models/catalogue/traits.ts';
import type { Catalogue } from './catalogue.ts';
import { coaches } from './coaches.ts';
import { goals } from './goals.ts';
import { trainingTypes } from './trainingTypes.ts';

/** Ids of items that the app treats specially. */
export const CUSTOM_WORKOUTS = 'e64c6e83-c740-4da3-8d48-d2c60da900a5';
const ON_TRAINER = '0ae5fc7d-b66b-41a9-b4ee-7ad559749946';
const ON_THE_GO = '43b77f8e-8f4e-4809-bcf1-2527e57c2699';
const ANKLE_STRAPS = '2eab10ab-400e-4c1d-808a-878e4e8d483b';
const KESTRUNE = '45fc7fd4-ab8f-44a1-a91d-37f82ea892ad';

/** A filter item, and the tiles that match it. */
interface Choice {
  readonly id: string;
  readonly name: string;
  readonly assetId?: string | undefined;
  readonly isNew?: boolean;
  /**
   * Only the muscle group choices look into the catalogue. The others decide from the tile alone.
   */
  readonly keeps: (tile: Tile, catalogue: Catalogue) => boolean;
}

interface Filter {
  readonly name: string;
  /**
   * The id of the option in the filters of workouts and of programs. Undefined if they don't have
   * it.
   */
  readonly workoutOption?: string;
  /**
   * A filter can have either id or both. Without the id for a side, filterOptions leaves the whole
   * filter out there.
   */
  readonly programOption?: string;
  readonly choices: readonly Choice[];
}

const areas: readonly [TargetArea, string][] = [
  ['full', 'Full Body'],
  ['upper', 'Upper Body'],
  ['lower', 'Lower Body'],
  ['core', 'Core'],
  ['activeRecovery', 'Active Recovery'],
];
const levels: readonly [Level, string][] = [
  ['beginner', 'Beginner'],
  ['intermediate', 'Intermediate'],
  ['advanced', 'Advanced'],
];
/**
 * The third entry replaces the id that would be made from the accessory. The rope becomes
 * `accessory-rope`, while the ankle straps keep their fixed id.
 */
const accessories: readonly [Accessory, string, id?: string][] = [
  ['handles', 'Smart Handles'],
  ['bar', 'Smart Bar'],
  ['rope', 'Rope'],
  ['ankleStraps', 'Ankle Straps', ANKLE_STRAPS],
  ['kestrune', 'Kestrune', KESTRUNE],
];
/**
 * This one object stands under both Types and Formats, so choosing its id makes chosenFilters
 * return it in two groups.
 */
const customWorkouts: Choice = {
  id: CUSTOM_WORKOUTS,
  name: 'Custom Workouts',
  keeps: ({ type }) => type === 'customWorkout',
};

/**
 * Both ends count, and durations are in seconds: 16 to 30 minutes keeps 960 up to and including
 * 1800. The id uses only the lower end, so two ranges must not start at the same minute.
 */
const minutesBetween = (least: number, most: number, name: string): Choice => ({
  id: `minutes-${least}`,
  name,
  // A tile without a duration counts as 0 and so falls into the range that starts at 0.
  keeps: ({ duration = 0 }) => duration >= least * 60 && duration <= most * 60,
});

/**
 * The muscle is fixed when the table is built, and the tile comes later. A workout matches if at
 * least one of its sets has a movement whose first muscle group is this one; groups further down a
 * movement's list don't count. A missing workout, set list or movement means no match.
 */
const trains = (muscle: MuscleGroup) => (tile: Tile, catalogue: Catalogue) =>
  (catalogue.workout(tile.workoutId ?? '')?.sets ?? []).some(
    ({ movementId = '' }) => catalogue.movement(movementId)?.muscleGroups?.[0] === muscle,
  );

/**
 * The order here is the order in which filterOptions lists the options and chosenFilters returns
 * its groups.
 */
const filters: readonly Filter[] = [
  {
    name: 'Target Area',
    workoutOption: '5982eaa4-9e3e-4a03-af45-35624f0d4850',
    choices: areas.map(([area, name]) => ({
      id: `area-${area}`,
      name,
      // The areas must be equal: a tile for the upper body is not kept by the choice for the full
      // body.
      keeps: (tile) => tile.targetArea === area,
    })),
  },
  {
    name: 'Level',
    workoutOption: '8f663bac-a5dc-4c8a-a1d2-2188531473d8',
    programOption: '81bca4e5-7a01-4387-9305-a2fc7d7027ff',
    choices: levels.map(([level, name]) => ({
      id: `level-${level}`,
      name,
      // A tile for all levels is kept by each of the three choices. One with another level, such
      // as 'custom', is kept by none.
      keeps: (tile) => tile.level === level || tile.level === 'all',
    })),
  },
  {
    name: 'Duration',
    workoutOption: '405dd2f7-58f4-4c38-8824-44d820c5a2ec',
    choices: [
      minutesBetween(0, 15, '15 min or less'),
      minutesBetween(16, 30, '16 - 30 min'),
      minutesBetween(31, 45, '31 - 45 min'),
      minutesBetween(46, 999, '46 min or more'),
    ],
  },
  {
    name: 'Workouts per Week',
    programOption: '8f12a6a6-5b50-4d58-a489-c43833cb5195',
    choices: [2, 3, 4].map((count) => ({
      id: `weekly-${count}`,
      name: String(count),
      keeps: (tile) => tile.workoutsPerWeek === count,
    })),
  },
  {
    name: 'Coaches',
    workoutOption: 'd5dd7c36-e11a-4004-a249-3798b0cdaec7',
    programOption: 'a0517525-6cf5-4513-8d3b-53b3790dd004',
    choices: coaches.map(({ id, name, assetId }) => ({
      id: `coach-${id}`,
      name,
      assetId,
      // Tiles are matched by the coach's name, not the id, so the name here must be spelled
      // exactly as on the tile.
      keeps: (tile) => tile.coachName === name,
    })),
  },
  {
    name: 'Goals',
    workoutOption: 'acfa9989-bc13-42d4-b866-63d168baf376',
    programOption: '9b2d6576-3ab2-4020-a584-21d2133a4542',
    choices: goals.map(({ id, name, filterItemId }) => ({
      id: filterItemId!,
      name,
      // The tile lists the goal's own id. The filterItemId serves only as the id of the item.
      keeps: (tile) => tile.goalIds?.includes(id) ?? false,
    })),
  },
  {
    name: 'Types',
    workoutOption: 'acb6cc93-ffdd-4260-bb17-235a27dde683',
    choices: [
      ...trainingTypes.map(({ id, name, filterItemId }): Choice => ({
        id: filterItemId!,
        name,
        keeps: (tile) => tile.trainingTypeIds?.includes(id) ?? false,
      })),
      customWorkouts,
    ],
  },
  {
    name: 'Muscle Groups',
    workoutOption: '50991cf0-961c-44fe-a99f-93dc853c7f80',
    choices: MuscleGroup.values
      .filter((muscle) => muscle !== 'other')
      .map((muscle) => ({
        id: `muscle-${muscle}`,
        name: MuscleGroup.write(muscle),
        keeps: trains(muscle),
      })),
  },
  {
    name: 'Accessories',
    workoutOption: '691be811-1d68-4bd2-ab7d-2a3ae7a20d99',
    choices: accessories.map(([accessory, name, id = `accessory-${accessory}`]) => ({
      id,
      name,
      isNew: accessory === 'kestrune',
      // A tile that has no list of accessories matches none of these choices.
      keeps: (tile) => tile.accessories?.includes(accessory) ?? false,
    })),
  },
  {
    name: 'Formats',
    workoutOption: '7ed850a7-30e7-4594-b79c-e8f5093c769d',
    programOption: '5b5447bc-785e-11ec-90d6-0242ac120003',
    choices: [
      { id: ON_TRAINER, name: 'On Wexal', keeps: (tile) => !tile.mobileFriendly },
      { id: ON_THE_GO, name: 'On the Go', keeps: (tile) => tile.mobileFriendly ?? false },
      customWorkouts,
    ],
  },
];

/**
 * These are the names of the two id fields in Filter, so that a side can be used directly as the
 * key to read.
 */
type Side = 'workoutOption' | 'programOption';

/**
 * Returns the id of an item. Programs have other ids for the same items; the app matches them by
 * name.
 */
const idOn = (side: Side, id: string): string => (side === 'workoutOption' ? id : `program-${id}`);

/**
 * The computed key reads the id for the wanted side, and flatMap drops a filter when the empty
 * list comes back. For programs, Target Area disappears, while Level stays and its item
 * `level-beginner` is sent as `program-level-beginner`.
 */
export const filterOptions = (side: Side): readonly FilterOption[] =>
  filters.flatMap(({ name, choices, [side]: id }) =>
    id === undefined
      ? []
      : FilterOption.make({
          id,
          name,
          items: choices.map((choice) =>
            FilterItem.make({
              id: idOn(side, choice.id),
              name: choice.name,
              assetId: choice.assetId,
              isNew: choice.isNew,
            }),
          ),
        }),
  );

/**
 * Accepts both forms of an id, since callers pass no side: `level-beginner` and
 * `program-level-beginner` choose the same item.
 */
const isChosen = (ids: readonly string[], { id }: Choice): boolean =>
  ids.includes(id) || ids.includes(idOn('programOption', id));

/** Returns the selected items, grouped by option. */
export const chosenFilters = (ids: readonly string[]): readonly (readonly Choice[])[] =>
  filters
    .map(({ choices }) => choices.filter((choice) => isChosen(ids, choice)))
    .filter((choices) => choices.length > 0);

/** Returns the ids that don't belong to any item. */
export const unknownFilters = (ids: readonly string[]): readonly string[] =>
  ids.filter((id) => chosenFilters([id]).length === 0);

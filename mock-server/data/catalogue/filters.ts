import {
  ANKLE_STRAPS,
  CUSTOM_WORKOUTS,
  KESTRUNE,
  ON_THE_GO,
  ON_TRAINER,
} from '#models/catalogue/filterItemIds.ts';
import { filterOptionIds } from '#models/catalogue/filterOptionIds.ts';
import { FilterItem, FilterOption } from '#models/catalogue/filters.ts';
import type { Tile } from '#models/catalogue/tile.ts';
import type { Accessory, Level, TargetArea } from '#models/catalogue/traits.ts';
import { MuscleGroup } from '#models/catalogue/traits.ts';
import type { Catalogue } from './catalogue.ts';
import { coaches } from './coaches.ts';
import { goals } from './goals.ts';
import { trainingTypes } from './trainingTypes.ts';

/** A filter item, and the tiles that match it. */
interface Choice {
  /**
   * The id in the filters of workouts. `idOn` derives the one for programs from it.
   */
  readonly id: string;
  readonly name: string;
  readonly assetId?: string | undefined;
  readonly isNew?: boolean;
  /**
   * Gets the catalogue as well, because a tile doesn't carry everything a filter asks about, such
   * as muscle groups.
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
 * The third element replaces the default id, `accessory-` plus the key. The bar gets
 * `accessory-bar`, while the ankle straps use the id from the models.
 */
const accessories: readonly [Accessory, string, id?: string][] = [
  ['handles', 'Smart Handles'],
  ['bar', 'Smart Bar'],
  ['rope', 'Rope'],
  ['ankleStraps', 'Ankle Straps', ANKLE_STRAPS],
  ['kestrune', 'Kestrune', KESTRUNE[0]],
];
/**
 * Shared by the options Types and Formats. Its id therefore selects a choice in both, and
 * `chosenFilters` returns two groups for it.
 */
const customWorkouts: Choice = {
  id: CUSTOM_WORKOUTS,
  name: 'Custom Workouts',
  keeps: ({ type }) => type === 'customWorkout',
};

/**
 * Durations are in seconds and both bounds are inclusive: 16 to 30 minutes accepts 960 to 1800. A
 * tile without a duration counts as 0, so it falls in the range that starts at 0.
 */
const minutesBetween = (min: number, max: number, name: string): Choice => ({
  id: `minutes-${min}`,
  name,
  keeps: ({ duration = 0 }) => duration >= min * 60 && duration <= max * 60,
});

/**
 * A tile only refers to its workout, so this goes from the workout to its sets and from each set
 * to its movement. Only the first muscle group of a movement counts: a workout matches if at least
 * one set has `muscle` in that place. A tile whose workout isn't found matches no muscle.
 */
const trains = (muscle: MuscleGroup) => (tile: Tile, catalogue: Catalogue) =>
  (catalogue.workout(tile.workoutId ?? '')?.sets ?? []).some(
    ({ movementId = '' }) => catalogue.movement(movementId)?.muscleGroups?.[0] === muscle,
  );

/**
 * One list serves both workouts and programs. In `filterOptionIds`, the first id belongs to
 * workouts and the second to programs; a filter without one of them is left out on that side. The
 * order here is the order in which the options and their items are returned.
 */
const filters: readonly Filter[] = [
  {
    name: 'Target Area',
    workoutOption: filterOptionIds.bodyRegions[0],
    choices: areas.map(([area, name]) => ({
      id: `area-${area}`,
      name,
      keeps: (tile) => tile.targetArea === area,
    })),
  },
  {
    name: 'Level',
    workoutOption: filterOptionIds.levels[0],
    programOption: filterOptionIds.levels[1],
    choices: levels.map(([level, name]) => ({
      id: `level-${level}`,
      name,
      // Tiles for all levels match each of the three choices, so choosing Beginner also keeps
      // them.
      keeps: (tile) => tile.level === level || tile.level === 'all',
    })),
  },
  {
    name: 'Duration',
    workoutOption: filterOptionIds.duration[0],
    choices: [
      minutesBetween(0, 15, '15 min or less'),
      minutesBetween(16, 30, '16 - 30 min'),
      minutesBetween(31, 45, '31 - 45 min'),
      minutesBetween(46, 999, '46 min or more'),
    ],
  },
  {
    name: 'Workouts per Week',
    programOption: filterOptionIds.numbers[1],
    choices: [2, 3, 4].map((count) => ({
      id: `weekly-${count}`,
      name: String(count),
      keeps: (tile) => tile.workoutsPerWeek === count,
    })),
  },
  {
    name: 'Coaches',
    workoutOption: filterOptionIds.coaches[0],
    programOption: filterOptionIds.coaches[1],
    choices: coaches.map(({ id, name, assetId }) => ({
      id: `coach-${id}`,
      name,
      assetId,
      // Compares the full name, not the id, so the `coachName` of a tile must be spelled exactly
      // as in `coaches`.
      keeps: (tile) => tile.coachName === name,
    })),
  },
  {
    name: 'Goals',
    workoutOption: filterOptionIds.goals[0],
    programOption: filterOptionIds.goals[1],
    choices: goals.map(({ id, name, filterItemId }) => ({
      id: filterItemId!,
      name,
      // Two ids are involved: the app selects the goal by `filterItemId`, but tiles list the
      // goal's own `id`. A tile without goals matches none.
      keeps: (tile) => tile.goalIds?.includes(id) ?? false,
    })),
  },
  {
    name: 'Types',
    workoutOption: filterOptionIds.types[0],
    choices: [
      ...trainingTypes.map(({ id, name, filterItemId }): Choice => ({
        id: filterItemId!,
        name,
        // As with goals, the tile holds the `id` of the training type and not the `filterItemId`
        // that the app sends.
        keeps: (tile) => tile.trainingTypeIds?.includes(id) ?? false,
      })),
      customWorkouts,
    ],
  },
  {
    name: 'Muscle Groups',
    workoutOption: filterOptionIds.muscleGroups[0],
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
    workoutOption: filterOptionIds.accessories[0],
    choices: accessories.map(([accessory, name, id = `accessory-${accessory}`]) => ({
      id,
      name,
      isNew: accessory === 'kestrune',
      keeps: (tile) => tile.accessories?.includes(accessory) ?? false,
    })),
  },
  {
    name: 'Formats',
    workoutOption: filterOptionIds.formats[0],
    programOption: filterOptionIds.formats[1],
    choices: [
      { id: ON_TRAINER, name: 'On Wexal', keeps: (tile) => !tile.mobileFriendly },
      { id: ON_THE_GO, name: 'On the Go', keeps: (tile) => tile.mobileFriendly ?? false },
      customWorkouts,
    ],
  },
];

/**
 * The values are also property names of `Filter`, which lets `filterOptions` read the right option
 * id with `[side]`. Renaming one means renaming the other.
 */
type Side = 'workoutOption' | 'programOption';

/**
 * Returns the id of an item. Programs have other ids for the same items; the app matches them by
 * name.
 */
const idOn = (side: Side, id: string): string => (side === 'workoutOption' ? id : `program-${id}`);

/**
 * `flatMap` drops a filter when the callback returns an empty list. Duration has no
 * `programOption`, for example, so programs don't get it, while Level appears on both sides under
 * different ids.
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
 * Accepts the ids of both sides, so callers needn't say which one they come from: `level-beginner`
 * and `program-level-beginner` select the same choice.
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

/*
 * Defines the filters for movements and applies them in the app. The table `kinds` drives
 * everything: `movementFilterOptions` builds the selectable items from it, `passesMovementFilters`
 * reads the values of a movement through it, and the analytics follow its keys. Items and
 * movements meet through ids of the form "kind:value", so both sides must build them with
 * `itemId`.
 */
import { accessoryName } from '#l10n/accessoryTexts.ts';
import { browseTexts } from '#l10n/browse.ts';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { FilterItem, FilterOption } from '#models/catalogue/filters.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import { movementAccessories } from '#models/catalogue/movementValues.ts';
import type { Accessory } from '#models/catalogue/traits.ts';
import { MuscleGroup } from '#models/catalogue/traits.ts';
import type { Filters } from './filters.ts';

// The filters for movements. The app applies them itself, because all movements are loaded.

interface Kind {
  /**
   * Also becomes the `optionName` of the items. `chooseItem` recognizes the items of one option by
   * it, so two kinds must not share a title.
   */
  readonly title: string;
  /** The values that can be selected, with their labels. */
  readonly values: readonly (readonly [value: string, label: string])[];
  /** True if several values can be selected. */
  readonly isMultiple?: boolean;
  /**
   * Undefined is allowed for a movement that lacks the trait. It becomes an id such as
   * "armAngle:undefined", which no offered item has.
   */
  readonly valuesOf: (movement: Movement) => Iterable<string | undefined>;
}

/**
 * `as const` keeps each entry a pair of value and label instead of a plain array.
 */
const labeled = <Value extends string>(
  values: readonly Value[],
  labelOf: (value: Value) => string,
) => values.map((value) => [value, labelOf(value)] as const);

const accessories: readonly Accessory[] = [
  'handles',
  'bar',
  'rope',
  'ankleStraps',
  'kestrune',
  'bench',
  'mat',
  'roller',
];

/**
 * The keys serve as option ids and as prefixes of the item ids, and their order is the order of
 * the options. `satisfies` checks the entries but keeps the exact keys, from which `KindName` is
 * derived.
 */
const kinds = {
  location: {
    title: commonTexts.movements,
    values: [
      ['onWexal', browseTexts.onWexal],
      ['bodyweight', browseTexts.bodyweightOnly],
    ],
    valuesOf: ({ onMachine }) => [onMachine ? 'onWexal' : 'bodyweight'],
  },
  bodyRegion: {
    title: commonTexts.bodyRegion,
    values: labeled(['upper', 'core', 'lower'], browseTexts.bodyRegionsByTargetArea),
    isMultiple: true,
    valuesOf: ({ bodyRegion }) => [bodyRegion],
  },
  muscleGroup: {
    title: browseTexts.muscleGroup,
    values: labeled(
      MuscleGroup.values.filter((muscle) => muscle !== 'other').toSorted(),
      detailsTexts.muscleGroups,
    ),
    isMultiple: true,
    // A movement without muscle groups has no values here, so it fails as soon as any muscle is
    // selected.
    valuesOf: ({ muscleGroups = [] }) => muscleGroups,
  },
  armAngle: {
    title: browseTexts.armPosition,
    values: labeled(['low', 'middle', 'high'], browseTexts.armAngle),
    valuesOf: ({ onMachineInfo }) => [onMachineInfo?.armAngle],
  },
  accessory: {
    title: browseTexts.accessory,
    values: labeled(accessories, accessoryName),
    isMultiple: true,
    valuesOf: movementAccessories,
  },
} satisfies Record<string, Kind>;
type KindName = keyof typeof kinds;

/**
 * The cast restores the key type, which `Object.entries` widens to string, and makes the optional
 * `isMultiple` readable on each entry.
 */
const kindEntries = Object.entries(kinds) as [KindName, Kind][];

/**
 * With an empty value, this gives the prefix of a kind, such as "armAngle:". The colon ends the
 * kind, so a kind whose name merely starts the same can't match.
 */
const itemId = (kind: KindName, value: string | undefined): string => `${kind}:${value}`;

/** Feature flags for accessories: those that can be selected, and those with a "new" mark. */
interface Offer {
  readonly hasKestrune: boolean;
  readonly newAccessories: readonly Accessory[];
}

export const movementFilterOptions = ({ hasKestrune, newAccessories }: Offer) =>
  kindEntries.map(([kind, { title, values }]) => {
    // Items that aren't offered are removed before the "new" marks are set, so a hidden accessory
    // can't mark the whole option as new.
    const items = values
      .filter(([value]) => value !== 'kestrune' || hasKestrune)
      .map(([value, name]) => {
        const isNew = (newAccessories as readonly string[]).includes(value);
        return FilterItem.make({ id: itemId(kind, value), name, optionName: title, isNew });
      });
    const isNew = items.some((item) => item.isNew);
    return FilterOption.make({ id: kind, name: title, items, isNew });
  });

/**
 * True if only one item of the option can be selected, as for the location and the arm position.
 */
export const isSingleChoice = ({ id }: FilterOption): boolean =>
  !kindEntries.some(([kind, { isMultiple }]) => kind === id && isMultiple);

/** True if the movement matches one selected item of each option, and no excluded item. */
export const passesMovementFilters = ({ chosen, excluded }: Filters, movement: Movement): boolean =>
  kindEntries.every(([kind, { valuesOf }]) => {
    // For a movement for chest and triceps, the muscle group kind gives "muscleGroup:chest" and
    // "muscleGroup:triceps".
    const ids = new Set(Array.from(valuesOf(movement), (value) => itemId(kind, value)));
    const chosenIds = chosen.filter(({ id }) => id.startsWith(itemId(kind, '')));
    const hasOne = (items: readonly FilterItem[]) => items.some(({ id }) => ids.has(id));
    // A kind without a selection doesn't restrict anything. An exclusion wins over a selection:
    // with Chest selected and Triceps excluded, that movement is rejected. The exclusions need no
    // filtering by kind, because the ids already contain it.
    return (chosenIds.length === 0 || hasOne(chosenIds)) && !hasOne(excluded);
  });

/**
 * Typed by `KindName`, so a new kind doesn't compile until it has a property name here.
 */
const properties: Readonly<Record<KindName, string>> = {
  location: 'movements',
  bodyRegion: 'bodyRegion',
  muscleGroup: 'muscleGroup',
  armAngle: 'armPosition',
  accessory: 'accessories',
};

/** Returns the analytics properties for the filters. */
export const movementFilterProperties = ({ chosen, excluded }: Filters) =>
  Object.fromEntries(
    kindEntries.flatMap(([kind]) => {
      const names = [...chosen, ...excluded]
        .filter(({ id }) => id.startsWith(itemId(kind, '')))
        .map(({ name }) => capitalizeWords(name));
      // Kinds without any selected or excluded item get no property, rather than an empty "[]".
      return names.length > 0 ? [[properties[kind], `[${names.join(', ')}]`]] : [];
    }),
  );

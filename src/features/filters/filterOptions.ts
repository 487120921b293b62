/*
 * Supplies the options that each list can be filtered by. Loading requests them from the
 * catalogue, and a selector for each list reads them from the store and arranges them: it sorts
 * coaches, or drops options and items that don't suit the list. Decisions rest on the role of an
 * option, so one without a known role passes through unchanged. Articles use a fixed option
 * defined here.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { browseTexts } from '#l10n/browse.ts';
import type { AppState } from '#models/AppState.ts';
import { CUSTOM_WORKOUTS, ON_TRAINER } from '#models/catalogue/filterItemIds.ts';
import { FilterItem, FilterOption } from '#models/catalogue/filters.ts';
import { change } from '#models/kernel/record.ts';
import { useFromStore } from '#store/appStore.ts';
import { createMemoizedSelector } from '#store/memoized.ts';
import type { FilteredList } from './filters.ts';
import type { OptionRole } from './optionRoles.ts';
import { roleOf } from './optionRoles.ts';

type Options = readonly FilterOption[];

/**
 * Custom workouts need the workout options alone, as their selector reads nothing else. The other
 * lists request both sources, and the promise rejects if either request fails.
 */
export const loadFilterOptions = (list: FilteredList) =>
  Promise.all([
    apiRequest(endpoints.workoutFilterOptions, { cache: true }),
    ...(list === 'customWorkouts'
      ? []
      : [apiRequest(endpoints.programFilterOptions, { cache: true })]),
  ]);

/**
 * These names are both the labels and the source of the ids: 'Press Release' gives
 * "category:press_release". Rewording one therefore changes what is searched for.
 */
const categories = [
  'Coaches',
  'Community',
  'Fitness',
  'Lifestyle',
  'Nutrition',
  'Press Release',
  'Product',
  'Program',
  'Recipe',
  'Recovery',
  'Science',
  'Sports',
  'Strength Stories',
  'Wexal Transformations',
  'Wellness',
  'Workout',
];

/** Articles are filtered by the tags of the shop, because the catalogue has no options for them. */
const articleOptions: Options = [
  FilterOption.make({
    id: 'article_category',
    name: browseTexts.categories,
    items: categories.map((name) =>
      FilterItem.make({
        id: `category:${name.toLowerCase().replaceAll(' ', '_')}`,
        name,
        optionName: browseTexts.categories,
      }),
    ),
  }),
];

/**
 * A missing name counts as empty and comes first. The comparison goes by character codes, so
 * capitals sort before lower-case letters.
 */
const byName = (one: FilterItem, other: FilterItem) =>
  (one.name ?? '') < (other.name ?? '') ? -1 : 1;

/**
 * Sorts a copy of the items, because the originals belong to the store.
 */
const withCoachesByName = (options: Options): Options =>
  options.map((option) =>
    roleOf(option) === 'coaches'
      ? change(option, { items: option.items.toSorted(byName) })
      : option,
  );

/** Items that never apply to workouts without the trainer. */
const neverOnTheGo: Partial<Record<OptionRole, readonly string[]>> = {
  types: [CUSTOM_WORKOUTS],
  formats: [CUSTOM_WORKOUTS, ON_TRAINER],
};

/**
 * Drops the accessories option as a whole, and single items from two others.
 */
const onTheGo = (options: Options): Options =>
  withCoachesByName(options)
    .filter((option) => roleOf(option) !== 'accessories')
    .map((option) => {
      const role = roleOf(option);
      // Empty for a role without an entry, so such an option keeps its items. For 'formats' both
      // listed ids go, for 'types' just the one.
      const hidden = (role && neverOnTheGo[role]) ?? [];
      return change(option, { items: option.items.filter(({ id }) => !hidden.includes(id)) });
    });

/** Options that custom workouts have no data for. */
const unknownOfCustomWorkouts: readonly (OptionRole | undefined)[] = [
  'types',
  'formats',
  'coaches',
  'goals',
  'moreGoals',
  'levels',
];
/**
 * An option without a role stays, since undefined isn't in the list above.
 */
const ofCustomWorkouts = (options: Options): Options =>
  options.filter((option) => !unknownOfCustomWorkouts.includes(roleOf(option)));

type Source = 'workoutFilterOptions' | 'programFilterOptions';

/**
 * Arranging builds new arrays on each run, so the result is memoized to stay the same object while
 * the source is unchanged. Options that haven't loaded are passed on as undefined.
 */
const from = (source: Source, arrange: (options: Options) => Options) =>
  createMemoizedSelector(({ [source]: options }) => options && arrange(options));

/** Returns the filter options of each list. Undefined until they have loaded. */
export const selectFilterOptions: Readonly<
  Record<FilteredList, (state: AppState) => Options | undefined>
> = {
  workout: from('workoutFilterOptions', withCoachesByName),
  onTheGo: from('workoutFilterOptions', onTheGo),
  program: from('programFilterOptions', withCoachesByName),
  // Never undefined, so articles can be filtered before anything has loaded.
  articles: () => articleOptions,
  customWorkouts: from('workoutFilterOptions', ofCustomWorkouts),
};

export const useFilterOptions = (list: FilteredList): Options | undefined =>
  useFromStore(selectFilterOptions[list]);

import type { QueryValue } from '#models/api/messages.ts';
import { CUSTOM_WORKOUTS } from '#models/catalogue/filterItemIds.ts';
import type { FilterItem, FilterOption } from '#models/catalogue/filters.ts';

/** The lists on the explore tab that have filters. */
export type ExploreList = 'workout' | 'program' | 'onTheGo' | 'articles';
export type FilteredList = ExploreList | 'customWorkouts';

/**
 * The member's filters. All lists of the explore tab share them, and each uses those that apply to
 * it.
 */
export interface Filters {
  /** The selected items, in the order of their selection. */
  readonly chosen: readonly FilterItem[];
  readonly excluded: readonly FilterItem[];
  readonly sortItem?: FilterItem | undefined;
  readonly completed?: boolean | undefined;
  readonly saved?: boolean | undefined;
  /** True if only workouts without the trainer are shown. */
  readonly onTheGoOnly: boolean;
}

export const noFilters: Filters = { chosen: [], excluded: [], onTheGoOnly: false };

const isSameChoice =
  ({ optionName, name }: FilterItem) =>
  (other: FilterItem): boolean =>
    other.optionName === optionName && other.name === name;

/**
 * Finds the matching item of a list. The same item can have different ids for workouts and
 * programs, so it is also compared by name.
 */
function itemIn(options: readonly FilterOption[], item: FilterItem): readonly FilterItem[] {
  const items = options.flatMap((option) => option.items);
  const isSame = isSameChoice(item);
  const known = items.filter(({ id }) => id === item.id);
  const itself = known.find(isSame) ?? known[0];
  if (itself) return [itself];
  const alike = items.filter(isSame);
  return alike.length === 1 ? alike : [];
}

/** Returns the filters that apply to a list, based on its options. */
export function filtersFor(
  list: FilteredList,
  filters: Filters,
  options: readonly FilterOption[] = [],
): Filters {
  const offered = (items: readonly FilterItem[]) => items.flatMap((item) => itemIn(options, item));
  const isOfArticles = list === 'articles';
  return {
    chosen: offered(filters.chosen),
    excluded: list === 'program' || isOfArticles ? [] : offered(filters.excluded),
    sortItem: isOfArticles ? undefined : filters.sortItem,
    completed: isOfArticles ? undefined : filters.completed,
    saved: filters.saved,
    onTheGoOnly: (list === 'workout' || list === 'onTheGo') && filters.onTheGoOnly,
  };
}

export const countFilters = ({ chosen, excluded, ...filters }: Filters): number =>
  chosen.length +
  excluded.length +
  [filters.completed !== undefined, filters.saved !== undefined, filters.onTheGoOnly].filter(
    Boolean,
  ).length;

/** True if there are filters or a sort order. */
export const hasFilters = (filters: Filters): boolean =>
  countFilters(filters) > 0 || filters.sortItem !== undefined;

const without = (items: readonly FilterItem[], item: FilterItem) => {
  const isIt = isSameChoice(item);
  return items.filter((one) => !isIt(one));
};

const toggled = (items: readonly FilterItem[], item: FilterItem) =>
  items.some(isSameChoice(item)) ? without(items, item) : [...items, item];

/**
 * Selects an item, or deselects it if it is selected. Selecting an item also removes its exclusion.
 * With `isSingle`, it replaces the other items of the option.
 */
export function chooseItem(filters: Filters, item: FilterItem, isSingle = false): Filters {
  const others = filters.chosen.filter(
    (one) => !isSingle || one.optionName !== item.optionName || isSameChoice(item)(one),
  );
  return {
    ...filters,
    chosen: toggled(others, item),
    excluded: without(filters.excluded, item),
  };
}

export const excludeItem = (filters: Filters, item: FilterItem): Filters => ({
  ...filters,
  excluded: toggled(filters.excluded, item),
  chosen: without(filters.chosen, item),
});

type FilterQuery = Readonly<Record<string, QueryValue>>;

const idsOf = (items: readonly FilterItem[]) => items.map(({ id }) => id);

/**
 * Returns the query for a list. Suggestions don't need `Completed` and `Favorited`, because the
 * server applies them itself.
 */
export function toQuery(list: FilteredList, filters: Filters, isSuggestion = false): FilterQuery {
  const isCustom = list === 'customWorkouts';
  const isOnTheGo = list === 'onTheGo';
  const ids = idsOf(filters.chosen);
  return {
    ids: isCustom ? [CUSTOM_WORKOUTS, ...ids] : ids,
    excludeIds: filters.excluded.length > 0 ? idsOf(filters.excluded) : undefined,
    SortBy: filters.sortItem?.id,
    isSuggestion: isSuggestion || undefined,
    Completed: isSuggestion ? undefined : filters.completed,
    Favorited: isSuggestion ? undefined : filters.saved,
    MobileFriendly: isOnTheGo || filters.onTheGoOnly || undefined,
    ...(isCustom ? { forCustomScreen: true } : { forOnTheGo: isOnTheGo }),
  };
}

/**
 * Returns the list without its last item, without its last two items, and so on, down to an empty
 * list.
 */
const shortened = (items: readonly FilterItem[]) =>
  items.map((_, index) => items.slice(0, items.length - 1 - index));

/**
 * Returns the filters, followed by versions with fewer and fewer filters: first without the last
 * choices, then without the last exclusions.
 */
export const relaxedFilters = (filters: Filters): readonly Filters[] =>
  filters.chosen.length === 0
    ? [filters]
    : [
        filters,
        ...shortened(filters.chosen).map((chosen) => ({ ...filters, chosen })),
        ...shortened(filters.excluded).map((excluded) => ({ ...filters, chosen: [], excluded })),
      ];

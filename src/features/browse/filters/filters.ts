import type { QueryValue } from '#models/api/messages.ts';
import type { FilterItem, FilterOption } from '#models/catalogue/filters.ts';
import { CUSTOM_WORKOUTS } from './filterIds.ts';

/** The lists of the explore tab that members narrow. */
export type ExploreList = 'workout' | 'program' | 'onTheGo' | 'articles';
export type FilteredList = ExploreList | 'customWorkouts';

/** What the member wants to see. The lists of the explore tab share one, of which each takes its part. */
export interface Filters {
  /** In the order in which they were chosen. */
  readonly chosen: readonly FilterItem[];
  readonly excluded: readonly FilterItem[];
  readonly sortItem?: FilterItem | undefined;
  readonly completed?: boolean | undefined;
  readonly saved?: boolean | undefined;
  /** Only what needs no trainer. */
  readonly onTheGoOnly: boolean;
}

export const noFilters: Filters = { chosen: [], excluded: [], onTheGoOnly: false };

const isSameChoice =
  ({ optionName, name }: FilterItem) =>
  (other: FilterItem): boolean =>
    other.optionName === optionName && other.name === name;

/** Workouts and programs know the same choice by different ids: its names join the two. */
function itemIn(options: readonly FilterOption[], item: FilterItem): readonly FilterItem[] {
  const items = options.flatMap((option) => option.items);
  const isSame = isSameChoice(item);
  const known = items.filter(({ id }) => id === item.id);
  const itself = known.find(isSame) ?? known[0];
  if (itself) return [itself];
  const alike = items.filter(isSame);
  return alike.length === 1 ? alike : [];
}

/** The filters that count for a list, by the choices that it offers. */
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

/** An order is no filter, but makes a list of its own all the same. */
export const hasFilters = (filters: Filters): boolean =>
  countFilters(filters) > 0 || filters.sortItem !== undefined;

const without = (items: readonly FilterItem[], item: FilterItem) => {
  const isIt = isSameChoice(item);
  return items.filter((one) => !isIt(one));
};

const toggled = (items: readonly FilterItem[], item: FilterItem) =>
  items.some(isSameChoice(item)) ? without(items, item) : [...items, item];

/**
 * Takes a choice back if it is made already. What is wanted is excluded no more. Of some options only one
 * item can be chosen.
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

/** How the cloud is asked for a list; of suggestions it knows by itself what the member has done. */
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

/** Without its last item, without the last two, until nothing is left. */
const shortened = (items: readonly FilterItem[]) =>
  items.map((_, at) => items.slice(0, items.length - 1 - at));

/** Ever fewer filters, until enough passes them: without the last choice, then without the last exclusion. */
export const relaxedFilters = (filters: Filters): readonly Filters[] =>
  filters.chosen.length === 0
    ? [filters]
    : [
        filters,
        ...shortened(filters.chosen).map((chosen) => ({ ...filters, chosen })),
        ...shortened(filters.excluded).map((excluded) => ({ ...filters, chosen: [], excluded })),
      ];

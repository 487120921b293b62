/*
 * Stores the chosen tab inside Explore together with the movement filters, and tells which tabs
 * can be filtered. The stored tab may be one that a feature flag hides, so readers check it
 * against the available tabs first. Opening a tab also restarts the search of its list, because
 * the Explore lists share one set of filters that may have changed under another tab.
 */
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import type { AppState } from '#models/AppState.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { selectFeatureFlag } from '#store/featureFlags.ts';
import { createSharedStore } from '#store/sharedState.ts';
import type { ExploreList, Filters } from './filters.ts';
import { noFilters } from './filters.ts';
import { reloadResults } from './filterState.ts';

/** The tabs inside Explore, from left to right. */
const exploreTabs = [
  'forYou',
  'workout',
  'program',
  'onTheGo',
  'coaches',
  'articles',
  'wexal101',
  'movements',
] as const;
/**
 * Derived from the array, so a new tab there fails to compile until it has a label below.
 */
export type ExploreTab = (typeof exploreTabs)[number];

export const exploreTabLabels: Readonly<Record<ExploreTab, string>> = {
  forYou: browseTexts.forYou,
  workout: commonTexts.workouts,
  program: commonTexts.programs,
  onTheGo: browseTexts.onTheGo,
  coaches: commonTexts.coaches,
  articles: browseTexts.articles,
  wexal101: commonTexts.wexal101,
  movements: commonTexts.movements,
};

/**
 * Each entry must also be a member of ExploreList, because filteredListIn casts on the strength of
 * this set.
 */
const filtered: ReadonlySet<string> = new Set(['workout', 'program', 'onTheGo', 'articles']);

/**
 * Returns the list that `FiltersScreen` filters in a tab. Undefined for movements, which have their
 * own filters.
 */
export const filteredListIn = (tab: ExploreTab): ExploreList | undefined =>
  filtered.has(tab) ? (tab as ExploreList) : undefined;

/** True if the tab has filters, and content to filter. */
export const isFilterable = (tab: ExploreTab, { articles }: AppState): boolean =>
  tab === 'articles' ? articles?.size !== 0 : filtered.has(tab) || tab === 'movements';

/** Returns the name of the tab in analytics, such as "Explore - On the go". */
export const exploreScreenName = (tab: ExploreTab): string => {
  // Puts a space at each change from lower to upper case: "forYou" becomes "for You", then "for
  // you", and finally "Explore - For you". A name without capitals, such as "coaches", stays one
  // word.
  const words = tab.replaceAll(/(?<=[a-z])(?=[A-Z])/g, ' ').toLowerCase();
  return `Explore - ${words.charAt(0).toUpperCase()}${words.slice(1)}`;
};

interface Explored {
  readonly tab: ExploreTab;
  readonly movementFilters: Filters;
}

/**
 * Lives outside the components, so the tab and the movement filters outlast the screens that use
 * them.
 */
const explored = createSharedStore({ tab: 'forYou', movementFilters: noFilters } as Explored, {
  opened: (_state: Explored, tab: ExploreTab) => ({ tab }),
  movementsFiltered: (_state: Explored, movementFilters: Filters) => ({ movementFilters }),
});

export const useMovementFilters = (): Filters =>
  explored.use(({ movementFilters }) => movementFilters);
export const filterMovements = explored.actions.movementsFiltered;

/**
 * Relies on forYou being the first tab.
 */
const withoutForYou = exploreTabs.slice(1);

const selectTabs = (state: AppState): readonly ExploreTab[] =>
  selectFeatureFlag('mobile_disable_for_you_tab')(state) ? withoutForYou : exploreTabs;

/**
 * With the For You tab disabled, a stored 'forYou' opens 'workout' instead. The stored value
 * itself is not changed.
 */
const openAmong = (tabs: readonly ExploreTab[], chosen: ExploreTab): ExploreTab =>
  tabs.includes(chosen) ? chosen : tabs[0]!;

export const readExploreTab = (): ExploreTab =>
  openAmong(selectFromStore(selectTabs), explored.read().tab);

/**
 * Tabs without a filtered list, such as movements, are opened without a search.
 */
export function openExploreTab(tab: ExploreTab): void {
  explored.actions.opened(tab);
  const list = filteredListIn(tab);
  if (list) reloadResults(list);
}

/** Returns the available tabs and the open one. */
export function useExploreTabs(): {
  readonly tabs: readonly ExploreTab[];
  readonly tab: ExploreTab;
} {
  // Tabs and choice are read separately, so the result follows a change of either the flag or the
  // chosen tab.
  const tabs = useFromStore(selectTabs);
  const chosen = explored.use(({ tab }) => tab);
  return { tabs, tab: openAmong(tabs, chosen) };
}

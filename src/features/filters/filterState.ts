import type { PagesProgress } from '#design/hooks/startPages.ts';
import { startPages } from '#design/hooks/startPages.ts';
import type { Pagination } from '#design/hooks/usePagination.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { deleteEntry, setEntry, updateEntry } from '#store/changes/maps.ts';
import { createSharedStore } from '#store/sharedState.ts';
import { selectFilterOptions, useFilterOptions } from './filterOptions.ts';
import type { FilteredList, Filters } from './filters.ts';
import { filtersFor, hasFilters, noFilters, toQuery } from './filters.ts';
import { findContent } from './findContent.ts';

/** The progress and result of a search with filters. */
interface Finding extends PagesProgress {
  /** The query of the search. */
  readonly query: string;
  /** Number of results on the first page. Undefined while it is loading. */
  readonly count?: number | undefined;
  readonly articleIds: readonly string[];
}

interface FilterState {
  /** The filters for all lists of the explore tab. */
  readonly explore: Filters;
  readonly customWorkouts: Filters;
  readonly findings: ReadonlyMap<FilteredList, Finding>;
}

interface ListAction {
  readonly list: FilteredList;
}

const scopeOf = (list: FilteredList) => (list === 'customWorkouts' ? list : 'explore');

const initialFinding = { busy: true, articleIds: [] };
const queryOf = (list: FilteredList, filters: Filters) => JSON.stringify(toQuery(list, filters));

const noSearches: FilterState = {
  explore: noFilters,
  customWorkouts: noFilters,
  findings: new Map(),
};
const state = createSharedStore(noSearches, {
  changed: (_state, { list, filters }: ListAction & { readonly filters: Filters }) => ({
    [scopeOf(list)]: filters,
  }),
  started: ({ findings }, { list, query }: ListAction & Pick<Finding, 'query'>) => ({
    findings: setEntry(findings, list, { ...initialFinding, query }),
  }),
  updated: ({ findings }, { list, ...changes }: ListAction & Partial<Finding>) => ({
    findings: updateEntry(findings, list, (finding) => ({ ...finding, ...changes })),
  }),
  dropped: ({ findings }, { list }: ListAction) => ({ findings: deleteEntry(findings, list) }),
  articlesFound: (
    { findings },
    { ids, isFirst }: { readonly ids: readonly string[]; readonly isFirst: boolean },
  ) => ({
    findings: updateEntry(findings, 'articles', (finding) => ({
      ...finding,
      articleIds: isFirst ? ids : [...finding.articleIds, ...ids],
    })),
  }),
});

export const readFilters = (list: FilteredList): Filters => state.read()[scopeOf(list)];

/** Returns the chosen filters that apply to the list. */
export const readFiltersFor = (list: FilteredList): Filters =>
  filtersFor(list, readFilters(list), selectFromStore(selectFilterOptions[list]));

const searches = new Map<FilteredList, ReturnType<typeof startPages>>();

/**
 * Cancels the current search and starts a new one. If no filters are active, only clears the
 * results.
 */
export function reloadResults(list: FilteredList): void {
  searches.get(list)?.cancel();
  const filters = readFiltersFor(list);
  if (!hasFilters(filters)) {
    state.actions.dropped({ list });
    if (list === 'customWorkouts') return storeActions().removeCustomWorkoutsFilterResults();
    storeActions().removeFilterResults();
    return storeActions().removeSuggestionResults();
  }
  state.actions.started({ list, query: queryOf(list, filters) });
  const first = findContent(list, filters, {
    onCount: (count) => state.actions.updated({ list, count }),
    onArticles: (ids, isFirst) => state.actions.articlesFound({ ids, isFirst }),
  });
  const onProgress = ({ busy, error, next }: PagesProgress) =>
    state.actions.updated({ list, busy, error, next });
  searches.set(list, startPages(first, onProgress));
}

/** Changes the filters, and updates the list. */
export function changeFilters(list: FilteredList, filters: Filters): void {
  state.actions.changed({ list, filters });
  reloadResults(list);
}

interface ListFilters {
  /** All filters that the member has chosen, including those for other lists. */
  readonly filters: Filters;
  readonly applied: Filters;
  readonly isActive: boolean;
}

export function useFilters(list: FilteredList): ListFilters {
  const filters = state.use((all) => all[scopeOf(list)]);
  const applied = filtersFor(list, filters, useFilterOptions(list));
  return { filters, applied, isActive: hasFilters(applied) };
}

interface Search extends Omit<Finding, 'query'>, Pagination {
  /**
   * True if the search was started with the current filters. They can change when the options have
   * loaded.
   */
  readonly isStarted: boolean;
}

export function useFilterResults(list: FilteredList): Search {
  const finding = state.use(({ findings }) => findings.get(list));
  const { applied } = useFilters(list);
  return {
    ...(finding ?? initialFinding),
    isStarted: finding?.query === queryOf(list, applied),
    loadMore: () => searches.get(list)?.loadMore(),
    reload: () => reloadResults(list),
  };
}

/*
 * Lets the member filter and sort the list in view, and writes each change to the shared filter
 * state at once, so the search restarts while the page is still open. The screen holds a snapshot
 * of the filters to return to. Leaving puts that snapshot back if the current filters differ from
 * it, so the result button and the clear action replace the snapshot first. The inner component
 * gets the loaded options and reports changes upwards; it stores nothing itself.
 */
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { TabsView } from '#design/choices/TabsView.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import type { FilterOption } from '#models/catalogue/filters.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { useOnLeave } from '#navigation/pageContext.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { currentSession } from '#store/session.ts';
import { filteredListIn, readExploreTab } from './exploreTabs.ts';
import { loadFilterOptions, useFilterOptions } from './filterOptions.ts';
import { FilterPage } from './FilterPage.tsx';
import type { FilteredList, Filters } from './filters.ts';
import { noFilters } from './filters.ts';
import css from './FiltersScreen.module.css';
import { changeFilters, readFilters, useFilterResults, useFilters } from './filterState.ts';
import { logFiltered } from './logFiltered.ts';
import { selectResultTotal } from './resultTotal.ts';
import { SortPage } from './SortPage.tsx';

const titles: Readonly<Record<FilteredList, string>> = {
  workout: commonTexts.workouts,
  onTheGo: browseTexts.onTheGoWorkouts,
  program: commonTexts.programs,
  articles: browseTexts.filterArticles,
  customWorkouts: browseTexts.customWorkouts,
};

/**
 * The workout builder tab takes precedence over whatever is open inside Explore. A tab without a
 * filtered list, such as forYou or coaches, falls back to workouts.
 */
const listInSight = (): FilteredList =>
  currentStack().tabs.current === 'workoutBuilder'
    ? 'customWorkouts'
    : (filteredListIn(readExploreTab()) ?? 'workout');

/**
 * Returns the label of the button. It has no number for workouts, because they come from two lists
 * whose total isn't known yet.
 */
function useResultsLabel(list: FilteredList, hasResults: boolean): string {
  // Read before the early returns, because hooks must run in the same order on each render.
  const total = useFromStore((state) => selectResultTotal(state, list));
  if (list === 'customWorkouts') return browseTexts.showResults(total);
  if (!hasResults) return browseTexts.showSuggestions;
  // Programs pass on their total. The lists workout, onTheGo and articles pass 0 even when results
  // were found.
  return browseTexts.showResults(list === 'program' ? total : 0);
}

interface NarrowingProps {
  readonly list: FilteredList;
  readonly options: readonly FilterOption[];
  readonly focusedId: string | undefined;
  readonly onChange: (filters: Filters) => void;
  /**
   * The screen passes its clear function here, so emptying the filters also replaces the snapshot
   * and leaving doesn't bring the old ones back.
   */
  readonly onEmptied: () => void;
}

/** All options to filter and sort a list. */
function Narrowing({ list, options, focusedId, onChange, onEmptied }: NarrowingProps) {
  // These are the choices for all lists that share the scope, while applied holds those that count
  // for this list. Changes must build on filters, or choices that matter to another Explore tab
  // would be lost.
  const { filters, applied } = useFilters(list);
  // The count is undefined while a search is loading, so the note waits for a real 0.
  const hasNothing = useFilterResults(list).count === 0;
  const note = hasNothing && (
    <p className={css.note}>
      {list === 'customWorkouts'
        ? browseTexts.noResultsFiltersScreen
        : browseTexts.noResultsWithSuggestionsFiltersScreen}
    </p>
  );
  const narrowing = (
    <>
      <FilterPage {...{ list, options, filters, applied, focusedId, onChange, onEmptied }} />
      {note}
    </>
  );
  // Articles get no sort tab, so the filter page is shown without tabs.
  if (list === 'articles') return narrowing;
  const sorting = (
    <>
      <SortPage
        list={list}
        chosen={filters.sortItem}
        onChange={(sortItem) => onChange({ ...filters, sortItem })}
      />
      {note}
    </>
  );
  return (
    <TabsView
      keepPagesAlive
      tabs={[
        { name: commonTexts.filter, page: narrowing },
        { name: browseTexts.sort, page: sorting },
      ]}
    />
  );
}

/**
 * Filters the list on the page below, which updates immediately. Closing the page reverts the
 * changes, unless the member tapped the button with the results or cleared the filters.
 */
export function FiltersScreen({ filterToFocusOn, close }: PageProps<'filters'>) {
  // Fixed when the page opens. The snapshot below belongs to this list, so the list must not
  // change while the page is open.
  const [list] = useState(listInSight);
  const [session] = useState(currentSession);
  const [kept, keep] = useState(() => readFilters(list));
  const { filters, applied, isActive } = useFilters(list);
  // Until a count is known it is taken as 1. Otherwise the label would switch to suggestions, and
  // the button for custom workouts would lose its handler, during each search.
  const { busy, count = 1 } = useFilterResults(list);
  const options = useFilterOptions(list);
  const load = useLoad(loadFilterOptions, list);
  const label = useResultsLabel(list, !isActive || count > 0);

  // Snapshot and store get the same object, so there is nothing to revert on leaving. For an
  // Explore list this empties the filters of all Explore tabs, since they share one set.
  const clear = () => {
    keep(noFilters);
    changeFilters(list, noFilters);
  };
  // The snapshot is replaced before closing, because the leave callback reverts filters that
  // differ from it.
  const show = () => {
    keep(filters);
    logFiltered(list, applied, options ?? []);
    close();
  };
  useOnLeave(() => {
    // Don't pass filters on to the next member after log-out.
    if (!session.aborted && readFilters(list) !== kept) changeFilters(list, kept);
  });
  // Compares objects, not contents: picking a sort order and deselecting it again still counts as
  // changed.
  const isChanged = filters !== kept;
  const isReady = isActive && !busy;
  // Custom workouts with a count of 0 leave the button without a handler. The other lists keep it,
  // as they have suggestions to show.
  const hasNoWorkouts = list === 'customWorkouts' && isActive && count === 0;
  const render = (known: readonly FilterOption[]) => (
    <Narrowing
      list={list}
      options={known}
      focusedId={filterToFocusOn}
      onChange={(next) => changeFilters(list, next)}
      onEmptied={clear}
    />
  );
  return (
    <PageScaffold
      edgeToEdge
      title={titles[list]}
      rightActions={isActive && <HeaderTextAction label={commonTexts.clear} onTap={clear} />}
      bottom={
        <AppButton
          label={label}
          loading={list === 'customWorkouts' && isActive && busy}
          cta={{ buttonText: label }}
          onTap={(isReady || isChanged) && !hasNoWorkouts ? show : undefined}
        />
      }
    >
      <AsyncContent load={load} value={options} empty={render([])}>
        {render}
      </AsyncContent>
    </PageScaffold>
  );
}

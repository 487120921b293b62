/*
 * Chooses the filter button for a tab of Explore. Workout-like lists and movements keep their
 * filters in different places and open different pages, so each has its own component that reads
 * the filters, counts them and passes the count to the shared `FilterButton`.
 */
import type { ExploreTab } from '#features/filters/exploreTabs.ts';
import {
  exploreTabLabels,
  filteredListIn,
  filterMovements,
  useMovementFilters,
} from '#features/filters/exploreTabs.ts';
import { FilterButton } from '#features/filters/FilterButton.tsx';
import type { FilteredList } from '#features/filters/filters.ts';
import { countFilters } from '#features/filters/filters.ts';
import { useFilters } from '#features/filters/filterState.ts';
import { openMovementFilters } from '#features/filters/MovementFiltersScreen.tsx';
import { goTo } from '#navigation/navigator.ts';

/**
 * Counts only the applied filters. The filters page is opened without naming the list.
 */
function ListFilterButton({
  list,
  tabLabel,
}: {
  readonly list: FilteredList;
  readonly tabLabel: string;
}) {
  const { applied } = useFilters(list);
  return (
    <FilterButton
      count={countFilters(applied)}
      tabLabel={tabLabel}
      destination="Explore Filters"
      onTap={() => goTo('filters', { fullScreenDialog: true })}
    />
  );
}

/**
 * Here the page gets the current filters as an argument and hands the new ones back as its result.
 */
function MovementsFilterButton({ tabLabel }: { readonly tabLabel: string }) {
  const filters = useMovementFilters();
  const open = async () => {
    const next = await openMovementFilters(filters, 'exploreMovementsFilters');
    // Without a result, the current filters stay as they are.
    if (next) filterMovements(next);
  };
  return (
    <FilterButton
      count={countFilters(filters)}
      tabLabel={tabLabel}
      destination="Explore: Movements - Filters"
      onTap={() => void open()}
    />
  );
}

/**
 * The floating filter button of the explore tab. Hidden if the selected tab inside Explore has no
 * filters.
 */
export function ExploreFilterButton({ tab }: { readonly tab: ExploreTab }) {
  const tabLabel = exploreTabLabels[tab];
  const list = filteredListIn(tab);
  // The choice is made between components because hooks can't be called conditionally. If neither
  // matches, the result is `false`, for which React renders nothing.
  if (list) return <ListFilterButton list={list} tabLabel={tabLabel} />;
  return tab === 'movements' && <MovementsFilterButton tabLabel={tabLabel} />;
}

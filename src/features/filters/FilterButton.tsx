import { SlidersHorizontal } from 'lucide';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { commonTexts } from '#l10n/common.ts';
import { goTo } from '#navigation/navigator.ts';
import type { ExploreTab } from './exploreTabs.ts';
import {
  exploreTabLabels,
  filteredListIn,
  filterMovements,
  useMovementFilters,
} from './exploreTabs.ts';
import css from './FilterButton.module.css';
import type { FilteredList } from './filters.ts';
import { countFilters } from './filters.ts';
import { useFilters } from './filterState.ts';
import { openMovementFilters } from './MovementFiltersScreen.tsx';

interface FilterButtonProps {
  /** Number of active filters. */
  readonly count: number;
  readonly tabLabel?: string | undefined;
  readonly destination: string;
  readonly screenTitle?: string | undefined;
  readonly onTap: () => void;
  readonly testKey?: string | undefined;
}

/** Opens the filters of a list, and shows the number of active ones. */
export const FilterButton = ({
  count,
  tabLabel,
  destination,
  screenTitle = commonTexts.explore,
  onTap,
  testKey,
}: FilterButtonProps) => (
  <AppButton
    size="medium"
    label={commonTexts.filter}
    leadingIcon={<Icon of={SlidersHorizontal} size={20} />}
    trailingIcon={count > 0 && <span className={css.count}>{count}</span>}
    cta={{ buttonText: commonTexts.filter, screenTitle, screenTab: tabLabel, destination }}
    onTap={onTap}
    testKey={testKey}
  />
);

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

function MovementsFilterButton({ tabLabel }: { readonly tabLabel: string }) {
  const filters = useMovementFilters();
  const open = async () => {
    const next = await openMovementFilters(filters, 'exploreMovementsFilters');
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
  if (list) return <ListFilterButton list={list} tabLabel={tabLabel} />;
  return tab === 'movements' && <MovementsFilterButton tabLabel={tabLabel} />;
}

import { filteredListIn, openExploreTab, readExploreTab } from '#features/filters/exploreTabs.ts';
import { loadFilterOptions, selectFilterOptions } from '#features/filters/filterOptions.ts';
import { noFilters } from '#features/filters/filters.ts';
import { changeFilters } from '#features/filters/filterState.ts';
import { selectFromStore } from '#store/appStore.ts';
import type { ExploreRequest } from './openExplore.ts';

/**
 * Opens a tab inside Explore, and applies the requested filters. Unknown filter ids are ignored.
 */
export async function applyExploreRequest({ section, filterIds }: ExploreRequest): Promise<void> {
  openExploreTab(section);
  const list = filteredListIn(section);
  if (!list || filterIds.length === 0) return;
  const readOptions = () => selectFromStore(selectFilterOptions[list]);
  if (!readOptions()) await loadFilterOptions(list);
  if (readExploreTab() !== section) return; // switched to another tab, or logged out
  const items = (readOptions() ?? []).flatMap((option) => option.items);
  const chosen = filterIds.flatMap((id) => items.find((item) => item.id === id) ?? []);
  if (chosen.length > 0) changeFilters(list, { ...noFilters, chosen });
}

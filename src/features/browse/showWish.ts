/*
 * Opens a section of the explore screen and then sets the requested filters on its list. The
 * section opens first and doesn't wait for the filter options, which are only requested if the
 * store lacks them.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { selectFromStore } from '#store/appStore.ts';
import { currentSession } from '#store/session.ts';
import { filteredListIn, openExploreTab } from './exploreTabs.ts';
import { selectFilterOptions } from './filters/filterOptions.ts';
import { noFilters } from './filters/filters.ts';
import { changeFilters } from './filters/filterState.ts';
import type { ExploreWish } from './openExplore.ts';

/** Opens a tab, narrowed to exactly what was asked for. What nobody can filter by any more is left out. */
export async function showWish({ section, filterIds }: ExploreWish): Promise<void> {
  // Read before the requests, so that the check after them concerns the session in which the wish
  // was made.
  const session = currentSession();
  openExploreTab(section);
  const list = filteredListIn(section);
  if (!list || filterIds.length === 0) return;
  if (!selectFromStore(selectFilterOptions[list]))
    await Promise.all([
      apiRequest(endpoints.workoutFilterOptions, { cache: true }),
      apiRequest(endpoints.programFilterOptions, { cache: true }),
    ]);
  if (session.aborted) return;
  const items = (selectFromStore(selectFilterOptions[list]) ?? []).flatMap(({ items: all }) => all);
  const chosen = items.filter(({ id }) => filterIds.includes(id));
  // Starting from `noFilters` drops earlier choices. If no requested id is on offer, the current
  // filters stay.
  if (chosen.length > 0) changeFilters(list, { ...noFilters, chosen });
}

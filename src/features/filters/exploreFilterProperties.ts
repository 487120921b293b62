import { filteredListIn, readExploreTab } from './exploreTabs.ts';
import { noFilters } from './filters.ts';
import { readFiltersFor } from './filterState.ts';
import { filterProperties } from './logFiltered.ts';

/** Returns the active filters of the selected tab inside Explore as analytics properties. */
export function exploreFilterProperties(): Readonly<Record<string, string>> {
  const list = filteredListIn(readExploreTab());
  return list
    ? filterProperties(list, readFiltersFor(list))
    : filterProperties('workout', noFilters);
}

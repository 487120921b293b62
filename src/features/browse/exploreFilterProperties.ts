import { filteredListIn, readExploreTab } from './exploreTabs.ts';
import { noFilters } from './filters/filters.ts';
import { readFiltersFor } from './filters/filterState.ts';
import { filterProperties } from './filters/logFiltered.ts';

/** Returns the active filters of the current tab on the explore page as analytics properties. */
export function exploreFilterProperties(): Readonly<Record<string, string>> {
  const list = filteredListIn(readExploreTab());
  return list
    ? filterProperties(list, readFiltersFor(list))
    : filterProperties('workout', noFilters);
}

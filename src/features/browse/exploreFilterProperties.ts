import { filteredListIn, readExploreTab } from './exploreTabs.ts';
import { noFilters } from './filters/filters.ts';
import { readFiltersFor } from './filters/filterState.ts';
import { filterProperties } from './filters/logFiltered.ts';

/** By what the explore tab is narrowed now, for analytics. */
export function exploreFilterProperties(): Readonly<Record<string, string>> {
  const list = filteredListIn(readExploreTab());
  return list
    ? filterProperties(list, readFiltersFor(list))
    : filterProperties('workout', noFilters);
}

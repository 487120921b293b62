import type { Filters } from '#features/browse/filters/filters.ts';
import { noFilters } from '#features/browse/filters/filters.ts';
import { sharedState } from '#store/sharedState.ts';

/** What the member narrows the movements by, for as long as they build the same workout. */
export const pickerFilters = sharedState(
  { filters: noFilters },
  { changed: (_state: object, filters: Filters) => ({ filters }) },
);

import type { Filters } from '#features/browse/filters/filters.ts';
import { noFilters } from '#features/browse/filters/filters.ts';
import { sharedState } from '#store/sharedState.ts';

/** The filters of the movement picker. They are reset when another draft is opened. */
export const pickerFilters = sharedState(
  { filters: noFilters },
  { changed: (_state: object, filters: Filters) => ({ filters }) },
);

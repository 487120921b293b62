import type { Filters } from '#features/filters/filters.ts';
import { noFilters } from '#features/filters/filters.ts';
import { createSharedStore } from '#store/sharedState.ts';

/** The filters of the movement picker. They are reset when another draft is opened. */
export const pickerFilters = createSharedStore(
  { filters: noFilters },
  { changed: (_state: object, filters: Filters) => ({ filters }) },
);

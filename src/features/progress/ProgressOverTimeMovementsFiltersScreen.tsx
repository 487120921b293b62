import { noFilters } from '#features/filters/filters.ts';
import { MovementFiltersScreen } from '#features/filters/MovementFiltersScreen.tsx';
import type { PageProps } from '#navigation/routes.ts';

/** The filters when opened by URL. They have no effect then, because there is no list below. */
export const ProgressOverTimeMovementsFiltersScreen = ({
  close,
}: PageProps<'progressOverTimeMovementsFilters'>) => (
  <MovementFiltersScreen initial={noFilters} close={() => close()} />
);

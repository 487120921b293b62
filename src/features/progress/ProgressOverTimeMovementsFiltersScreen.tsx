import { noFilters } from '#features/browse/filters/filters.ts';
import { MovementFiltersScreen } from '#features/browse/movements/MovementFiltersScreen.tsx';
import type { PageProps } from '#navigation/routes.ts';

/** The filters when opened by URL. They have no effect then, because there is no list below. */
export const ProgressOverTimeMovementsFiltersScreen = ({
  close,
}: PageProps<'progressOverTimeMovementsFilters'>) => (
  <MovementFiltersScreen initial={noFilters} close={() => close()} />
);

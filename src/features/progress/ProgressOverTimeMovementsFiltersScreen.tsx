import { noFilters } from '#features/browse/filters/filters.ts';
import { MovementFiltersScreen } from '#features/browse/movements/MovementFiltersScreen.tsx';
import type { PageProps } from '#navigation/routes.ts';

/** The filters by their address, where no list waits for them. */
export const ProgressOverTimeMovementsFiltersScreen = ({
  close,
}: PageProps<'progressOverTimeMovementsFilters'>) => (
  <MovementFiltersScreen initial={noFilters} close={() => close()} />
);

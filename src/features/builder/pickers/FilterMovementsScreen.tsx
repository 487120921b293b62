import { useState } from 'react';
import { MovementFiltersScreen } from '#features/filters/MovementFiltersScreen.tsx';
import type { PageProps } from '#navigation/routes.ts';
import { pickerFilters } from './pickerFilters.ts';

/** The filters of the movement picker. */
export function FilterMovementsScreen({ close }: PageProps<'filterMovements'>) {
  const [{ filters }] = useState(pickerFilters.read);
  return (
    <MovementFiltersScreen
      initial={filters}
      testKey="filter-movements-screen"
      close={(next) => {
        if (next) pickerFilters.actions.changed(next);
        close();
      }}
    />
  );
}

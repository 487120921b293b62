/*
 * Connects the general filter page to the shared filters of the movement picker.
 */
import { useState } from 'react';
import { MovementFiltersScreen } from '#features/filters/MovementFiltersScreen.tsx';
import { pickerFilters } from '#features/workoutDraft/pickerFilters.ts';
import type { PageProps } from '#navigation/routes.ts';

/** The filters of the movement picker. */
export function FilterMovementsScreen({ close }: PageProps<'filterMovements'>) {
  // Read once when the page opens, as the starting point.
  const [{ filters }] = useState(pickerFilters.read);
  return (
    <MovementFiltersScreen
      initial={filters}
      testKey="filter-movements-screen"
      close={(next) => {
        // Without a result the shared filters stay as they are.
        if (next) pickerFilters.actions.changed(next);
        close();
      }}
    />
  );
}

import { useEffect, useRef } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import type { WorkoutSet } from '#models/catalogue/movementSet.ts';
import { useFromStore } from '#store/appStore.ts';

/**
 * Requests each movement of a workout that isn't in the catalogue, once. It may have been removed
 * from there.
 */
export function useMissingMovements(sets: readonly WorkoutSet[] = []): void {
  const movements = useFromStore((state) => state.movements);
  const requested = useRef(new Set<string>());
  useEffect(() => {
    if (!movements) return;
    for (const { movementId } of sets) {
      if (movementId === undefined || movements.has(movementId)) continue;
      if (requested.current.has(movementId)) continue;
      requested.current.add(movementId);
      void apiRequest(endpoints.movement, { params: { movementId } });
    }
  }, [sets, movements]);
}

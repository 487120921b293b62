import type { Movement } from '#models/catalogue/movement.ts';
import type { Calibration } from '#models/progress/movementStatistics.ts';

/**
 * Returns the suggested weight of each movement. A bar uses both arms of the trainer. Movements
 * without a name or weight are left out.
 */
export const startingWeights = (
  calibrations: readonly Calibration[] = [],
  movements: ReadonlyMap<string, Movement>,
) =>
  calibrations.flatMap(({ movementId, targetBaseWeight, targetRepCount }) => {
    const movement = movements.get(movementId);
    const name = movement?.shortName ?? movement?.name;
    if (name === undefined || targetBaseWeight === undefined) return [];
    const arms = movement?.onMachineInfo?.accessory === 'bar' ? 2 : 1;
    return [{ name, reps: targetRepCount, pounds: Math.round(targetBaseWeight * arms) }];
  });

import type { MuscleGroup } from '#models/catalogue/traits.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { MuscleGroupUtilization } from '#models/progress/muscles.ts';
import type { Catalogue } from '../data/catalogue/catalogue.ts';
import type { MockResponse } from './handler.ts';

/**
 * Returns the effort of each muscle, in percent of the hardest-working one. The first muscle of a
 * movement works hardest.
 */
export function utilizationOf(
  movementIds: readonly string[],
  catalogue: Catalogue,
): readonly MuscleGroupUtilization[] {
  const effort = new Map<MuscleGroup, number>();
  for (const id of movementIds)
    for (const [index, muscle] of (catalogue.movement(id)?.muscleGroups ?? []).entries())
      effort.set(muscle, (effort.get(muscle) ?? 0) + 1 / (index + 1));
  const max = Math.max(...effort.values());
  return Array.from(effort, ([muscleGroup, value]) =>
    MuscleGroupUtilization.make({ muscleGroup, value: Math.round((100 * value) / max) }),
  );
}

export const movementIdsOf = ({ sets = [] }: Workout): readonly string[] =>
  sets.flatMap(({ movementId }) => movementId ?? []);

/** Creates the response of the utilization endpoints. They differ in the name of the id. */
export const utilizationResponse = (
  idName: string,
  id: string,
  movementIds: readonly string[],
  catalogue: Catalogue,
): MockResponse => ({
  body: {
    [idName]: id,
    utilizations: utilizationOf(movementIds, catalogue).map((one) =>
      MuscleGroupUtilization.write(one),
    ),
  },
});

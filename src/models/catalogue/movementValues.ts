import type { ResistanceType } from './movement.ts';
import { Movement } from './movement.ts';
import type { Accessory } from './traits.ts';
import type { Workout } from './workout.ts';

/** The id of the movement that represents a pause in a workout. */
export const restMovementId = '00000000-0000-0000-0000-000000000005';
export const restMovement = Movement.make({
  id: restMovementId,
  name: 'Rest',
  shortName: 'Rest',
  onMachine: false,
  countReps: false,
  imageAssetId: 'a5472db1-e785-480c-8e84-1ef2d0ddd98e',
});

export const movementDisplayName = ({ shortName, name }: Movement): string => shortName ?? name;

const uses =
  (type: ResistanceType) =>
  ({ onMachine, onMachineInfo }: Movement): boolean =>
    onMachine && onMachineInfo?.resistanceType === type;
export const usesStandardResistance = uses('standard');
export const usesZephynResistance = uses('zephyn');
export const usesSpringResistance = uses('spring');

/** Returns the accessories that a movement needs, on and off the trainer. */
export function movementAccessories(movement: Movement): ReadonlySet<Accessory> {
  const { onMachineInfo, offMachineAccessories = [] } = movement;
  const needed = new Set([onMachineInfo?.accessory ?? 'none', ...offMachineAccessories]);
  needed.delete('none'); // `none` is also the fallback for unknown accessories
  return needed;
}

/**
 * Returns the accessories that a workout needs. Movements that aren't in `movements` are skipped.
 */
export const workoutAccessories = (
  { sets = [] }: Workout,
  movements: ReadonlyMap<string, Movement> = new Map(),
): ReadonlySet<Accessory> =>
  new Set(
    sets.flatMap(({ movementId = '' }) => {
      const movement = movements.get(movementId);
      return movement ? [...movementAccessories(movement)] : [];
    }),
  );

/** Returns the needed accessories that the member doesn't own. Empty if `owned` is undefined. */
export const missingAccessories = (
  needed: Iterable<Accessory>,
  owned: readonly Accessory[] | undefined,
): ReadonlySet<Accessory> =>
  new Set(owned && [...needed].filter((one) => one !== 'none' && !owned.includes(one)));

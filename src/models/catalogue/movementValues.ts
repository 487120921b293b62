import type { ResistanceType } from './movement.ts';
import { Movement } from './movement.ts';
import type { Accessory } from './traits.ts';
import type { Workout } from './workout.ts';

/** Stands among the movements of a workout for a pause. */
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

/** What a movement needs, on the trainer and beside it. */
export function movementAccessories(movement: Movement): ReadonlySet<Accessory> {
  const { onMachineInfo, offMachineAccessories = [] } = movement;
  const needed = new Set([onMachineInfo?.accessory ?? 'none', ...offMachineAccessories]);
  needed.delete('none'); // also stands for accessories that this version doesn't know
  return needed;
}

/** What a workout needs, as far as its movements are known. */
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

/** What of it the member lacks: nothing, as long as nobody knows what they have. */
export const missingAccessories = (
  needed: Iterable<Accessory>,
  owned: readonly Accessory[] | undefined,
): ReadonlySet<Accessory> =>
  new Set(owned && [...needed].filter((one) => one !== 'none' && !owned.includes(one)));

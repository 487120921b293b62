import type { Movement, ResistanceType } from './movement.ts';
import type { Accessory } from './traits.ts';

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

import type { Movement } from '../catalogue/movement.ts';
import type { MovementSet } from '../catalogue/movementSet.ts';
import { usesStandardResistance } from '../catalogue/movementValues.ts';

/** A weight mode of the trainer, or another special property of a set. */
export type SetModeKind =
  | 'eccentric'
  | 'chains'
  | 'spotter'
  | 'burnout'
  | 'isokinetic'
  | 'kelvra'
  | 'warmUp'
  | 'modification';

export interface SetMode {
  readonly kind: SetModeKind;
  /** Change of the weight in pounds. */
  readonly weight?: number | undefined;
}

/** The `weightControlMode` of sets in which the trainer controlled the speed. */
const ISOKINETIC = 14;

const cableModes = (set: MovementSet): readonly SetMode[] => {
  const { flexWeight, chainsWeight, eccWeight, spottedWeight, spotterMode } = set;
  const modes: SetMode[] = [];
  if (flexWeight !== undefined) modes.push({ kind: 'kelvra', weight: flexWeight });
  if (chainsWeight !== undefined) modes.push({ kind: 'chains', weight: chainsWeight });
  if (eccWeight !== undefined) modes.push({ kind: 'eccentric', weight: eccWeight });
  if (spottedWeight !== undefined && (spotterMode === 'burnout' || spotterMode === 'spotter'))
    modes.push({ kind: spotterMode, weight: spottedWeight });
  if (set.weightControlMode === ISOKINETIC) modes.push({ kind: 'isokinetic' });
  return modes;
};

/**
 * Returns the special modes of a set. A set that only has `kelvra` isn't special, because all cable
 * movements use it.
 */
export function setModes(
  set: MovementSet,
  movement: Movement | undefined,
  /** True if the member achieved a personal record in the set. All its modes are returned then. */
  hasRecord = false,
): readonly SetMode[] {
  const onCable = movement && usesStandardResistance(movement) ? cableModes(set) : [];
  const isModified =
    set.offMachineModifiedWeight !== undefined && set.offMachineModifiedRepCount !== undefined;
  const others: readonly SetMode[] = [
    ...(set.warmUp ? [{ kind: 'warmUp' } as const] : []),
    ...(isModified ? [{ kind: 'modification' } as const] : []),
  ];
  const { chainsWeight = 0, eccWeight = 0, spottedWeight = 0, weightControlMode } = set;
  const isSpecial =
    chainsWeight !== 0 ||
    eccWeight !== 0 ||
    spottedWeight !== 0 ||
    weightControlMode === ISOKINETIC;
  const hasSpecialMode = onCable.length > 0 && isSpecial;
  return hasSpecialMode || hasRecord || others.length > 0 ? [...onCable, ...others] : [];
}

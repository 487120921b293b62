import type { MovementSide } from '../catalogue/movementSet.ts';
import type { Accessory } from '../catalogue/traits.ts';

/** A movement of a workout's block, its sets put together. */
export interface BlockMovement {
  readonly movementId: string;
  readonly movementName?: string | undefined;
  /** For each set. */
  readonly numSecs: readonly number[];
  readonly numReps: readonly number[];
  readonly dropSet?: boolean | undefined;
  readonly prescribedResistanceLevel?: number | undefined;
  readonly isTwoSided: boolean;
  readonly imageAssetId?: string | undefined;
  readonly customDescription?: string | undefined;
  readonly setGroup?: number | undefined;
  readonly movementSide?: MovementSide | undefined;
  readonly hasWarmUpSet: boolean;
  readonly accessories: ReadonlySet<Accessory>;
}

/** Movements that are done together, round after round. */
export interface BlockInfo {
  readonly number: number;
  readonly movements: readonly BlockMovement[];
  readonly sets: number;
}

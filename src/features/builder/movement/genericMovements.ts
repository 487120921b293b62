import type { Movement } from '#models/catalogue/movement.ts';
import type { GenericMovementMode } from './movementForm.ts';

/**
 * Finds the catalogue entries of a custom movement: one for each way to use the two sides of the
 * body.
 */
export function variantsOf(
  base: Movement,
  movements: ReadonlyMap<string, Movement>,
): Readonly<Record<GenericMovementMode, Movement>> & { readonly areAllThere: boolean } {
  const named = base.isGeneric
    ? [...movements.values()].filter(({ isGeneric, name }) => isGeneric && name === base.name)
    : [];
  const alternating = named.find((one) => one.isAlternating);
  const twoSided = named.find((one) => one.isTwoSided);
  const bilateral = named.find((one) => one.isBilateral) ?? base;
  if (!alternating || !twoSided)
    return { bilateral, alternating: bilateral, twoSided: bilateral, areAllThere: false };
  return { bilateral, alternating, twoSided, areAllThere: true };
}

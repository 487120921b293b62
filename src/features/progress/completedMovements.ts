import type { Movement } from '#models/catalogue/movement.ts';
import { movementDisplayName, restMovementId } from '#models/catalogue/movementValues.ts';

interface MovementLists {
  readonly completed: readonly Movement[];
  readonly others: readonly Movement[];
}

const hasAll = (name: string, words: readonly string[]): boolean =>
  words.every((word) => name.toLowerCase().includes(word));

/** Removes all but one variant of each generic movement, which have the same name. */
const withoutVariants = (movements: readonly Movement[], done: ReadonlySet<string>) =>
  movements.filter((movement) => {
    if (!movement.isGeneric) return true;
    const variants = movements.filter(({ isGeneric, name }) => isGeneric && name === movement.name);
    return movement === (variants.find(({ id }) => done.has(id)) ?? variants[0]);
  });

/**
 * Finds the movements whose names contain all words, grouped by whether the member has done them.
 * Movements that the builder doesn't offer are included only if the member has done them.
 */
export function splitByCompletion(
  movements: readonly Movement[],
  completedIds: readonly string[],
  search: string,
): MovementLists {
  const words = search.toLowerCase().split(' ');
  const done = new Set(completedIds);
  const named = movements.filter(
    ({ id, name, shortName = name, hiddenInMovePicker }) =>
      id !== restMovementId &&
      (done.has(id) || !hiddenInMovePicker) &&
      (hasAll(name, words) || hasAll(shortName, words)),
  );
  const found = withoutVariants(named, done).toSorted((one, other) =>
    movementDisplayName(one).localeCompare(movementDisplayName(other), 'en-US'),
  );
  return {
    completed: found.filter(({ id }) => done.has(id)),
    others: found.filter(({ id }) => !done.has(id)),
  };
}

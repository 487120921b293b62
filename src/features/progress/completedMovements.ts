import type { Movement } from '#models/catalogue/movement.ts';
import { movementDisplayName, restMovementId } from '#models/catalogue/movementValues.ts';

interface MovementLists {
  readonly completed: readonly Movement[];
  readonly others: readonly Movement[];
}

const hasAll = (name: string, words: readonly string[]): boolean =>
  words.every((word) => name.toLowerCase().includes(word));

/**
 * Returns the movements that the member has done or that the builder offers. Of a generic movement,
 * the builder offers one variant. It is left out if the member has only done others, because all
 * variants have the same name.
 */
export function listedMovements(
  movements: readonly Movement[],
  completedIds: readonly string[],
): readonly Movement[] {
  const done = new Set(completedIds);
  const doneVariants = movements.filter(({ id, isGeneric }) => isGeneric && done.has(id));
  const doneNames = new Set(doneVariants.map(({ name }) => name));
  return movements.filter(
    ({ id, name, hiddenInMovePicker }) =>
      id !== restMovementId && (done.has(id) || !(hiddenInMovePicker || doneNames.has(name))),
  );
}

/**
 * Finds the movements whose names contain all words, grouped by whether the member has done them.
 */
export function splitByCompletion(
  movements: readonly Movement[],
  completedIds: readonly string[],
  search: string,
): MovementLists {
  const words = search.toLowerCase().split(' ');
  const done = new Set(completedIds);
  const found = movements
    .filter(({ name, shortName = name }) => hasAll(name, words) || hasAll(shortName, words))
    .toSorted((one, other) =>
      movementDisplayName(one).localeCompare(movementDisplayName(other), 'en-US'),
    );
  return {
    completed: found.filter(({ id }) => done.has(id)),
    others: found.filter(({ id }) => !done.has(id)),
  };
}

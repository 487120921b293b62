import type { Movement } from '#models/catalogue/movement.ts';
import { movementDisplayName, restMovementId } from '#models/catalogue/movementValues.ts';

interface MovementLists {
  readonly completed: readonly Movement[];
  readonly others: readonly Movement[];
}

const hasAll = (name: string, words: readonly string[]): boolean =>
  words.every((word) => name.toLowerCase().includes(word));

/** The movements whose name has all the words, parted by whether the member has done them. */
export function findMovements(
  movements: readonly Movement[],
  completedIds: readonly string[],
  search: string,
): MovementLists {
  const words = search.toLowerCase().split(' ');
  const done = new Set(completedIds);
  const found = movements
    .filter(
      ({ id, name, shortName = name }) =>
        id !== restMovementId && (hasAll(name, words) || hasAll(shortName, words)),
    )
    .toSorted((one, other) =>
      movementDisplayName(one).localeCompare(movementDisplayName(other), 'en-US'),
    );
  return {
    completed: found.filter(({ id }) => done.has(id)),
    others: found.filter(({ id }) => !done.has(id)),
  };
}

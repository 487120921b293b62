import type { Movement } from '#models/catalogue/movement.ts';
import { movementDisplayName } from '#models/catalogue/movementValues.ts';
import { createMemoizedSelector } from '#store/memoized.ts';

/** Stands for the pause between movements. */
const REST = '00000000-0000-0000-0000-000000000005';

export type MovementGroups = ReadonlyMap<string, readonly Movement[]>;

/** What begins with no letter stands below "#". */
function letterOf(movement: Movement): string {
  const letter = movementDisplayName(movement).charAt(0).toUpperCase();
  return /[A-Z]/.test(letter) ? letter : '#';
}

const byName = new Intl.Collator('en-US', { sensitivity: 'base', numeric: true });

/** From "A" to "Z", then "#". */
const byLetter = ([one]: readonly [string, unknown], [other]: readonly [string, unknown]) =>
  Number(one === '#') - Number(other === '#') || byName.compare(one, other);

/** The movements that members can look up, by their first letters. */
export const selectMovementGroups = createMemoizedSelector(
  [(state) => state.movements],
  (movements = new Map<string, Movement>()): MovementGroups => {
    const listed = [...movements.values()]
      .filter(
        ({ id, isGeneric, hiddenInMovePicker }) => id !== REST && !isGeneric && !hiddenInMovePicker,
      )
      .toSorted((one, other) =>
        byName.compare(movementDisplayName(one), movementDisplayName(other)),
      );
    const groups = new Map<string, Movement[]>();
    for (const movement of listed) {
      const letter = letterOf(movement);
      groups.set(letter, [...(groups.get(letter) ?? []), movement]);
    }
    return new Map([...groups].toSorted(byLetter));
  },
);

/** Those whose names have all words that are searched for. */
export const findMovements = (
  movements: ReadonlyMap<string, Movement> = new Map(),
  text: string,
): readonly Movement[] => {
  const words = text.toLowerCase().split(' ');
  return [...movements.values()].filter(
    ({ id, name, isGeneric }) =>
      id !== REST && !isGeneric && words.every((word) => name.toLowerCase().includes(word)),
  );
};

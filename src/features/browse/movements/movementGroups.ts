import type { Movement } from '#models/catalogue/movement.ts';
import { movementDisplayName, restMovementId } from '#models/catalogue/movementValues.ts';
import { useFromStore } from '#store/appStore.ts';
import { createMemoizedSelector } from '#store/memoized.ts';

export type MovementGroups = ReadonlyMap<string, readonly Movement[]>;

/** Returns the first letter of a movement's name, or "#" if it doesn't start with a letter. */
function letterOf(movement: Movement): string {
  const letter = movementDisplayName(movement).charAt(0).toUpperCase();
  return /[A-Z]/.test(letter) ? letter : '#';
}

const byName = new Intl.Collator('en-US', { sensitivity: 'base', numeric: true });

/** Sorts from "A" to "Z", with "#" at the end. */
const byLetter = ([one]: readonly [string, unknown], [other]: readonly [string, unknown]) =>
  Number(one === '#') - Number(other === '#') || byName.compare(one, other);

const selectGroupsOf = (isListed: (movement: Movement) => boolean) =>
  createMemoizedSelector(({ movements }): MovementGroups => {
    const listed = [...(movements?.values() ?? [])]
      .filter(
        (movement) =>
          movement.id !== restMovementId && !movement.hiddenInMovePicker && isListed(movement),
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
  });

/** The movements that members can browse, by first letter. */
export const selectMovementGroups = selectGroupsOf(({ isGeneric }) => !isGeneric);

/**
 * The movements for building a workout, by first letter. Includes generic movements, which members
 * describe themselves.
 */
export const selectBuildingGroups = selectGroupsOf(() => true);

/** Filters the movements, and removes letters without movements. */
export const filterGroups = (
  groups: MovementGroups,
  matches: (movement: Movement) => boolean,
): MovementGroups =>
  new Map(
    Array.from(
      groups,
      ([letter, movements]) => [letter, movements.filter(matches)] as const,
    ).filter(([, movements]) => movements.length > 0),
  );

/** Returns the ids of the movements that the member has done. */
export function useDoneIds(): ReadonlySet<string> {
  // Select the movements, not the set. Charts are in the same field, so each loaded chart would
  // render all rows again.
  const done = useFromStore(({ statistics }) => statistics?.get('movements'));
  return new Set(done?.$ === 'StatisticMovement' ? done.movementIds : []);
}

/** Returns the movements whose names contain all words of the text. */
export const findMovements = (
  movements: ReadonlyMap<string, Movement> = new Map(),
  text: string,
): readonly Movement[] => {
  const words = text.toLowerCase().split(' ');
  return [...movements.values()].filter(
    ({ id, name, isGeneric }) =>
      id !== restMovementId &&
      !isGeneric &&
      words.every((word) => name.toLowerCase().includes(word)),
  );
};

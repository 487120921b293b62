// Immutable updates of lists. `removeWhere` and `replaceFirst` return the same list when nothing
// matches. A list that isn't loaded yet stays undefined, unless an item is added.

type List<T> = readonly T[];
type Optional<T> = List<T> | undefined;
type Test<T> = (item: T) => boolean;

export const hasId =
  (id: string): Test<{ readonly id?: string | undefined }> =>
  (item) =>
    item.id === id;

export function removeWhere<T>(list: List<T>, isUnwanted: Test<T>): List<T>;
export function removeWhere<T>(list: Optional<T>, isUnwanted: Test<T>): Optional<T>;
export function removeWhere<T>(list: Optional<T>, isUnwanted: Test<T>): Optional<T> {
  return list?.some(isUnwanted) ? list.filter((item) => !isUnwanted(item)) : list;
}

export function replaceFirst<T>(list: List<T>, isSame: Test<T>, value: T): List<T> {
  const index = list.findIndex(isSame);
  return index < 0 ? list : list.with(index, value);
}

export const prepend = <T>(list: List<T> = [], value: T): List<T> => [value, ...list];

export const replaceOrPrepend = <T>(list: List<T> = [], isSame: Test<T>, value: T): List<T> =>
  list.some(isSame) ? replaceFirst(list, isSame, value) : prepend(list, value);

/**
 * Changes each item, or removes it if the result is undefined. Returns the same list when nothing
 * changes.
 */
export function changeEach<T>(list: List<T>, change: (item: T) => T | undefined): List<T> {
  const next = list.map(change).filter((item) => item !== undefined);
  const isSame = next.length === list.length && next.every((item, index) => item === list[index]);
  return isSame ? list : next;
}

/**
 * Adds a page at the end. Items that are already in the list move to the end, too, if they have a
 * key.
 */
export function mergeAppendingNew<T>(
  page: List<T>,
  list: List<T> = [],
  keyOf: (item: T) => unknown,
): List<T> {
  const received = new Set(page.map(keyOf));
  received.delete(undefined);
  return [...removeWhere(list, (item) => received.has(keyOf(item))), ...page];
}

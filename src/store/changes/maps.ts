// Immutable updates of maps. Unchanged entries keep their identity. A map that isn't loaded yet
// stays undefined, unless an entry is added.

type Entries<K, V> = ReadonlyMap<K, V>;
type Unsure<K, V> = Entries<K, V> | undefined;
type Change<V> = (value: V) => V;
type Test<V> = (value: V) => boolean;

export const setEntry = <K, V>(all: Unsure<K, V>, key: K, value: V): Entries<K, V> =>
  new Map(all).set(key, value);

/**
 * Sets an entry, and moves it to the end. In maps with ids as keys, only the latest entries are
 * saved.
 */
export const setEntryAsLatest = <K, V>(all: Unsure<K, V>, key: K, value: V): Entries<K, V> =>
  setEntry(deleteEntry(all, key), key, value);

/** Adds an entry if the key doesn't exist yet. */
export const setEntryIfAbsent = <K, V>(all: Unsure<K, V>, key: K, value: V): Entries<K, V> =>
  all?.has(key) ? all : setEntry(all, key, value);

/** Changes an entry if the key exists. */
export function updateEntry<K, V>(all: Entries<K, V>, key: K, change: Change<V>): Entries<K, V>;
export function updateEntry<K, V>(all: Unsure<K, V>, key: K, change: Change<V>): Unsure<K, V>;
export function updateEntry<K, V>(all: Unsure<K, V>, key: K, change: Change<V>): Unsure<K, V> {
  const value = all?.get(key);
  return value === undefined ? all : setEntry(all, key, change(value));
}

export function updateEntries<K, V>(all: Entries<K, V>, change: Change<V>): Entries<K, V>;
export function updateEntries<K, V>(all: Unsure<K, V>, change: Change<V>): Unsure<K, V>;
export function updateEntries<K, V>(all: Unsure<K, V>, change: Change<V>): Unsure<K, V> {
  return all && new Map(Array.from(all, ([key, value]) => [key, change(value)]));
}

export function deleteEntry<K, V>(all: Entries<K, V>, key: K): Entries<K, V>;
export function deleteEntry<K, V>(all: Unsure<K, V>, key: K): Unsure<K, V>;
export function deleteEntry<K, V>(all: Unsure<K, V>, key: K): Unsure<K, V> {
  return all && new Map([...all].filter(([one]) => one !== key));
}

export function deleteEntries<K, V>(all: Entries<K, V>, isUnwanted: Test<V>): Entries<K, V>;
export function deleteEntries<K, V>(all: Unsure<K, V>, isUnwanted: Test<V>): Unsure<K, V>;
export function deleteEntries<K, V>(all: Unsure<K, V>, isUnwanted: Test<V>): Unsure<K, V> {
  return all && new Map([...all].filter(([, value]) => !isUnwanted(value)));
}

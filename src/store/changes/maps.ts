// Immutable updates of maps. Unchanged entries keep their identity. A map that isn't loaded yet
// stays undefined, unless an entry is added.

type Entries<K, V> = ReadonlyMap<K, V>;
type Optional<K, V> = Entries<K, V> | undefined;
type Change<V> = (value: V) => V;
type Test<V> = (value: V) => boolean;

export const setEntry = <K, V>(map: Optional<K, V>, key: K, value: V): Entries<K, V> =>
  new Map(map).set(key, value);

/**
 * Sets an entry, and moves it to the end. In maps with ids as keys, only the latest entries are
 * saved.
 */
export const setEntryAsLatest = <K, V>(map: Optional<K, V>, key: K, value: V): Entries<K, V> =>
  setEntry(deleteEntry(map, key), key, value);

/** Adds an entry if the key doesn't exist yet. */
export const setEntryIfAbsent = <K, V>(map: Optional<K, V>, key: K, value: V): Entries<K, V> =>
  map?.has(key) ? map : setEntry(map, key, value);

/** Changes an entry if the key exists. */
export function updateEntry<K, V>(map: Entries<K, V>, key: K, change: Change<V>): Entries<K, V>;
export function updateEntry<K, V>(map: Optional<K, V>, key: K, change: Change<V>): Optional<K, V>;
export function updateEntry<K, V>(map: Optional<K, V>, key: K, change: Change<V>): Optional<K, V> {
  const value = map?.get(key);
  return value === undefined ? map : setEntry(map, key, change(value));
}

export function updateEntries<K, V>(map: Entries<K, V>, change: Change<V>): Entries<K, V>;
export function updateEntries<K, V>(map: Optional<K, V>, change: Change<V>): Optional<K, V>;
export function updateEntries<K, V>(map: Optional<K, V>, change: Change<V>): Optional<K, V> {
  return map && new Map(Array.from(map, ([key, value]) => [key, change(value)]));
}

export function deleteEntry<K, V>(map: Entries<K, V>, key: K): Entries<K, V>;
export function deleteEntry<K, V>(map: Optional<K, V>, key: K): Optional<K, V>;
export function deleteEntry<K, V>(map: Optional<K, V>, key: K): Optional<K, V> {
  return map && new Map([...map].filter(([entryKey]) => entryKey !== key));
}

export function deleteEntries<K, V>(map: Entries<K, V>, isUnwanted: Test<V>): Entries<K, V>;
export function deleteEntries<K, V>(map: Optional<K, V>, isUnwanted: Test<V>): Optional<K, V>;
export function deleteEntries<K, V>(map: Optional<K, V>, isUnwanted: Test<V>): Optional<K, V> {
  return map && new Map([...map].filter(([, value]) => !isUnwanted(value)));
}

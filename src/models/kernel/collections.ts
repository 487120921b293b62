/*
 * Builds codecs for lists, sets and maps out of the codecs of their elements. Reading goes element
 * by element and hands failures to `skipInvalid`, so one bad element needn't spoil the rest.
 * Equality and hashing follow the same idea of order in each codec: it counts for lists, but not
 * for sets and maps. Values are treated as immutable, which lets `fresh` return a shared empty
 * instance.
 */
import type { Codec } from './codecs.ts';
import { failToRead, text } from './codecs.ts';
import { DeserializationFailure } from './failures.ts';
import { hashInAnyOrder, hashInOrder } from './hash.ts';
import { isJsonObject } from './json.ts';
import { isReadable, skipInvalid } from './tolerantReader.ts';

/**
 * Reads the elements for lists and sets. The inner `try` deals with a single element. The outer
 * one catches what `skipInvalid` or the final check throws, and wraps it in a failure that names
 * the whole collection.
 */
function readElements<T>(name: string, element: Codec<T>, json: unknown): T[] {
  if (!Array.isArray(json)) return failToRead(name, json);
  const values: T[] = [];
  let lastFailure: unknown;
  try {
    for (const one of json as unknown[])
      try {
        values.push(element.read(one));
      } catch (failure) {
        // The failure is stored before the call, so it is still at hand for the check after the
        // loop.
        skipInvalid(name, (lastFailure = failure));
      }
    // Compares the raw list with the values that could be read. If too little is left, the last
    // failure stands as the cause.
    if (!isReadable(json, values)) throw lastFailure;
  } catch (failure) {
    throw new DeserializationFailure(name, failure);
  }
  return values;
}

export function list<T>(element: Codec<T>): Codec<readonly T[]> {
  const name = `list<${element.name}>`;
  // Frozen because all callers of `fresh` get this same array.
  const empty: readonly T[] = Object.freeze([]);
  return {
    name,
    read: (json) => readElements(name, element, json),
    write: (values) => values.map((value) => element.write(value)),
    // The lengths are compared first, so `other[index]` exists for each index.
    equals: (one, other) =>
      one === other ||
      (one.length === other.length &&
        one.every((value, index) => element.equals(value, other[index]!))),
    hash: (values) => hashInOrder(values.map((value) => element.hash(value))),
    text: (values, indent) => `[${values.map((value) => element.text(value, indent)).join(', ')}]`,
    fresh: () => empty,
  };
}

/** A set of strings, numbers or enumeration values. For a set of records, use `distinctList`. */
export function set<T extends string | number>(element: Codec<T>): Codec<ReadonlySet<T>> {
  const name = `set<${element.name}>`;
  const empty: ReadonlySet<T> = new Set();
  return {
    name,
    // Duplicates collapse here: `[1, 1, 2]` becomes a set of two.
    read: (json) => new Set(readElements(name, element, json)),
    write: (values) => Array.from(values, (value) => element.write(value)),
    // With equal sizes, checking one direction is enough. `has` compares objects by identity,
    // which is why the elements must be strings or numbers.
    equals: (one, other) =>
      one === other || (one.size === other.size && [...one].every((value) => other.has(value))),
    // Equal sets may have been filled in different orders, so the hash must not depend on it.
    hash: (values) => hashInAnyOrder(Array.from(values, (value) => element.hash(value))),
    text: (values) => `{${Array.from(values, (value) => element.text(value)).join(', ')}}`,
    fresh: () => empty,
  };
}

/** Removes duplicates. Records are equal if their fields are. */
export function distinct<T>(element: Codec<T>, values: readonly T[]): readonly T[] {
  // Groups the kept values by hash, so that a value is compared only with those that share its
  // hash. Different values can have the same hash, and `equals` then decides. The first of several
  // equal values is kept, and the order is preserved.
  const seen = new Map<number, T[]>();
  const kept = values.filter((value) => {
    const hash = element.hash(value);
    const alike = seen.get(hash);
    if (alike?.some((other) => element.equals(value, other))) return false;
    if (alike) alike.push(value);
    else seen.set(hash, [value]);
    return true;
  });
  // Returns the original array if nothing was removed, so comparisons by identity still succeed.
  return kept.length === values.length ? values : kept;
}

/**
 * A set of records, which are equal if their fields are. A JavaScript `Set` can't do that. The
 * order doesn't matter.
 */
export function distinctList<T>(element: Codec<T>): Codec<readonly T[]> {
  const elements = list(element);
  return {
    ...elements,
    name: `set<${element.name}>`,
    read: (json) => distinct(element, elements.read(json)),
    // Joins both lists and counts the distinct values. `[a, b]` and `[b, a]` give 2, which equals
    // the length, but `[a, b]` and `[a, c]` give 3. This relies on lists without duplicates, as
    // `read` returns them; a list built elsewhere should go through `distinct` first.
    equals: (one, other) =>
      one === other ||
      (one.length === other.length && distinct(element, [...one, ...other]).length === one.length),
    // Replaces the ordered hash inherited from `list`, because lists that are equal here may
    // differ in order.
    hash: (values) => hashInAnyOrder(values.map((value) => element.hash(value))),
    text: (values, indent) => `{${values.map((value) => element.text(value, indent)).join(', ')}}`,
  };
}

/**
 * A map, which is a JSON object in requests and responses. Keys that aren't strings are converted
 * to JSON strings.
 */
export function map<K extends string | number, V>(
  key: Codec<K>,
  value: Codec<V>,
): Codec<ReadonlyMap<K, V>> {
  const name = `map<${key.name}, ${value.name}>`;
  // Compares with the `text` codec itself, so a key codec that merely produces strings, such as an
  // enumeration, still uses JSON keys.
  const isText = (key as Codec<unknown>) === text;
  const empty: ReadonlyMap<K, V> = new Map();
  return {
    name,
    read(json) {
      if (!isJsonObject(json)) return failToRead(name, json);
      const entries = new Map<K, V>();
      try {
        for (const [wireKey, wireValue] of Object.entries(json))
          try {
            // The number key 5 arrives as `"5"` and is parsed back to 5. A key that isn't valid
            // JSON counts as an invalid entry. If two wire keys give the same key, such as `1` and
            // `1.0` for integers, the later entry wins.
            entries.set(key.read(isText ? wireKey : JSON.parse(wireKey)), value.read(wireValue));
          } catch (failure) {
            // There is no check like the one in `readElements`, so a map can end up empty if its
            // entries are all skipped.
            skipInvalid(name, failure);
          }
      } catch (failure) {
        throw new DeserializationFailure(name, failure);
      }
      return entries;
    },
    write: (entries) =>
      Object.fromEntries(
        Array.from(entries, ([entryKey, entryValue]) => {
          const wireKey = key.write(entryKey);
          return [isText ? wireKey : JSON.stringify(wireKey), value.write(entryValue)];
        }),
      ),
    equals(one, other) {
      if (one === other) return true;
      if (one.size !== other.size) return false;
      for (const [entryKey, entryValue] of one) {
        const otherValue = other.get(entryKey);
        // Undefined means that the key is missing. A stored null isn't undefined, so it still
        // reaches `value.equals`.
        if (otherValue === undefined || !value.equals(entryValue, otherValue)) return false;
      }
      return true;
    },
    // Key and value are hashed in order, so that swapping them matters, but the entries are
    // combined in any order, to agree with `equals`.
    hash: (entries) =>
      hashInAnyOrder(
        Array.from(entries, ([entryKey, entryValue]) =>
          hashInOrder([key.hash(entryKey), value.hash(entryValue)]),
        ),
      ),
    text(entries, indent) {
      const lines = Array.from(
        entries,
        ([entryKey, entryValue]) => `${key.text(entryKey)}: ${value.text(entryValue, indent)}`,
      );
      return `{${lines.join(', ')}}`;
    },
    fresh: () => empty,
  };
}

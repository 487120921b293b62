import type { Codec } from '#models/kernel/codecs.ts';
import { anyJson, nullable } from '#models/kernel/codecs.ts';
import { list } from '#models/kernel/collections.ts';
import { isJsonObject } from '#models/kernel/json.ts';

/**
 * Reads a value from a response, or throws. Every `Codec` is a reader. If the result is undefined,
 * the state doesn't change.
 */
export interface Reader<T> {
  read(json: unknown): T;
}

/** Returns the items of a list without parsing them. */
export const entriesOf = (json: unknown): readonly unknown[] => list(anyJson()).read(json);

/** Reads a list with a function for its items. */
export const listBy = <T>(read: (json: unknown) => T): Reader<readonly T[]> =>
  list({ ...anyJson<T>(), read });

export const mapped = <T, Result>(
  reader: Reader<T>,
  change: (value: T) => Result,
): Reader<Result> => ({ read: (json) => change(reader.read(json)) });

/** True if the response has no body. It then arrives as null or an empty object. */
const isNothing = (json: unknown): boolean =>
  (json ?? null) === null || (isJsonObject(json) && Object.keys(json).length === 0);

/** Returns undefined if the response has no body. Other readers throw then. */
export const ifPresent = <T>(reader: Reader<T>): Reader<T | undefined> => ({
  read: (json) => (isNothing(json) ? undefined : reader.read(json)),
});

/** Reads a list and removes null items. `list` throws if there are any. */
export const sparseList = <T>(element: Codec<T>): Reader<readonly T[]> =>
  mapped(list(nullable(element)), (all) => all.filter((one) => one !== null));

/** Returns the first item of a list. Undefined if the list is empty. */
export const first = <T>(element: Codec<T>): Reader<T | undefined> => ({
  read(json) {
    const [one] = entriesOf(json);
    return one === undefined || one === null ? undefined : element.read(one);
  },
});

/** Reads a list as a map by id. */
export const byId = <T extends { readonly id: string }>(
  element: Codec<T>,
): Reader<ReadonlyMap<string, T>> =>
  mapped(list(element), (all) => new Map(all.map((one) => [one.id, one])));

/** Replaces repeated spaces in a name with a single one. */
export const collapseSpaces = (text: string): string => text.replaceAll(/\s\s+/g, ' ');

import { list } from '#models/kernel/collections.ts';
import { isJsonObject } from '#models/kernel/json.ts';
import type { Kind } from '#models/kernel/kinds.ts';
import { nullable, opaque } from '#models/kernel/kinds.ts';

/** Reads what an answer says, or throws. Every `Kind` is one; what reads as undefined changes nothing. */
export interface Reader<T> {
  read(json: unknown): T;
}

/** The entries of a list as they came. */
export const entriesOf = (json: unknown): readonly unknown[] => list(opaque()).read(json);

/** A list whose entries need more than their kind to be read. */
export const listBy = <T>(read: (json: unknown) => T): Reader<readonly T[]> =>
  list({ ...opaque<T>(), read });

export const mapped = <T, Result>(
  reader: Reader<T>,
  change: (value: T) => Result,
): Reader<Result> => ({ read: (json) => change(reader.read(json)) });

/** A body that isn't there arrives as an empty object. */
const isNothing = (json: unknown): boolean =>
  (json ?? null) === null || (isJsonObject(json) && Object.keys(json).length === 0);

/** For an answer that may have no body: it changes nothing then. Others don't read without one. */
export const ifPresent = <T>(reader: Reader<T>): Reader<T | undefined> => ({
  read: (json) => (isNothing(json) ? undefined : reader.read(json)),
});

/** A list without its nulls. A `list` that holds one does not read. */
export const sparseList = <T>(element: Kind<T>): Reader<readonly T[]> =>
  mapped(list(nullable(element)), (all) => all.filter((one) => one !== null));

/** The first entry of a list, if it has one. */
export const first = <T>(element: Kind<T>): Reader<T | undefined> => ({
  read(json) {
    const [one] = entriesOf(json);
    return one === undefined || one === null ? undefined : element.read(one);
  },
});

/** A list as a map by id. */
export const byId = <T extends { readonly id: string }>(
  element: Kind<T>,
): Reader<ReadonlyMap<string, T>> =>
  mapped(list(element), (all) => new Map(all.map((one) => [one.id, one])));

/** Names that people have typed may hold runs of spaces. */
export const collapseSpaces = (text: string): string => text.replaceAll(/\s\s+/g, ' ');

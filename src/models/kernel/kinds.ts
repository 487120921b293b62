import type { DateTime, Duration } from './dateTime.ts';
import { formatDateTime, parseDateTime } from './dateTime.ts';
import { DeserializationFailure } from './failures.ts';
import { UNSET_HASH, hashText, realHash } from './hash.ts';
import type { Json } from './json.ts';
import { LONG_INTEGER_MARK } from './json.ts';

/** How one kind of value crosses the app's boundary, and how two of them compare. */
export interface Kind<T> {
  readonly name: string;
  /** Throws a `DeserializationFailure` for any other JSON. */
  read(json: unknown): T;
  write(value: T): Json;
  equals(one: T, other: T): boolean;
  /** Equal values have equal hashes. */
  hash(value: T): number;
  /** For people: log lines and error texts. `indent` is that of the line it stands on. */
  text(value: T, indent?: number): string;
  /** Makes the value that stands where none was given: an empty collection, a record of defaults. */
  readonly fresh?: () => T;
}

export type ValueOf<K> = K extends Kind<infer T> ? T : never;

const identical = (one: unknown, other: unknown): boolean => one === other;

/** Fails the read of a value that is not of the kind. */
export function refuse(kind: string, json: unknown): never {
  const found =
    json === null || json === undefined ? 'nothing' : Array.isArray(json) ? 'list' : typeof json;
  throw new DeserializationFailure(kind, `unexpected ${found}`);
}

/** A kind whose values travel as they are. */
const plain = <T extends string | number | boolean>(
  name: string,
  hash: (value: T) => number,
  read: (json: unknown) => T,
): Kind<T> => ({ name, read, write: (value) => value, equals: identical, hash, text: String });

export const text = plain<string>('text', hashText, (json) =>
  typeof json === 'string' ? json : refuse('text', json),
);
export const integer = plain<number>('integer', realHash, (json) =>
  Number.isInteger(json) ? (json as number) : refuse('integer', json),
);
export const bool = plain<boolean>(
  'bool',
  (value) => (value ? 1_231 : 1_237),
  (json) => (typeof json === 'boolean' ? json : refuse('bool', json)),
);

const NOT_FINITE = new Map<unknown, number>([
  ['NaN', NaN],
  ['INF', Infinity],
  ['-INF', -Infinity],
]);

export const real: Kind<number> = {
  ...plain<number>('real', realHash, (json) =>
    typeof json === 'number' ? json : (NOT_FINITE.get(json) ?? refuse('real', json)),
  ),
  write: (value) =>
    Number.isFinite(value) ? value : Number.isNaN(value) ? 'NaN' : value > 0 ? 'INF' : '-INF',
};

/** An integer whose digits matter, kept as text; on the wire it is a number. See `parseJson`. */
export const longInteger: Kind<string> = {
  ...text,
  name: 'longInteger',
  read(json) {
    if (typeof json === 'string' && json.startsWith(LONG_INTEGER_MARK)) return json.slice(1);
    return String(integer.read(json));
  },
  write: (digits) => LONG_INTEGER_MARK + digits,
};

export const dateTime: Kind<DateTime> = {
  name: 'dateTime',
  read(json) {
    const moment = parseDateTime(text.read(json));
    if (moment === undefined)
      throw new DeserializationFailure('dateTime', `no time: ${String(json)}`);
    return moment;
  },
  write: formatDateTime,
  equals: identical,
  hash: realHash,
  text: formatDateTime,
};

export const duration = integer as Kind<number> as Kind<Duration>;

/** Any JSON, passed on as it is. */
export const opaque = <T = unknown>(name = 'any'): Kind<T> => ({
  name,
  read: (json) => json as T,
  write: (value) => value as Json,
  equals: identical,
  hash: () => 0,
  text: (value) => (typeof value === 'object' ? '…' : String(value)), // nobody knows what is inside
});

/** An element or map value that may be null. */
export const nullable = <T>(kind: Kind<T>): Kind<T | null> => ({
  name: `${kind.name}?`,
  read: (json) => (json === null || json === undefined ? null : kind.read(json)),
  write: (value) => (value === null ? null : kind.write(value)),
  equals: (one, other) =>
    one === other || (one !== null && other !== null && kind.equals(one, other)),
  hash: (value) => (value === null ? UNSET_HASH : kind.hash(value)),
  text: (value, indent) => (value === null ? 'null' : kind.text(value, indent)),
});

/** For a record that holds itself: the declaration is looked up at its first use. */
export const lazy = <T>(name: string, kind: () => Kind<T>): Kind<T> => ({
  name,
  read: (json) => kind().read(json),
  write: (value) => kind().write(value),
  equals: (one, other) => kind().equals(one, other),
  hash: (value) => kind().hash(value),
  text: (value, indent) => kind().text(value, indent),
});

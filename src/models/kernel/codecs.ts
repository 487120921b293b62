import type { DateTime, Duration } from './dateTime.ts';
import { formatDateTime, parseDateTime } from './dateTime.ts';
import { DeserializationFailure } from './failures.ts';
import { hashText, realHash, UNSET_HASH } from './hash.ts';
import type { Json } from './json.ts';
import { LONG_INTEGER_MARK } from './json.ts';

/** Reads, writes and compares the values of one type. */
export interface Codec<T> {
  readonly name: string;
  /** Throws a `DeserializationFailure` if the JSON doesn't match the type. */
  read(json: unknown): T;
  write(value: T): Json;
  equals(one: T, other: T): boolean;
  /** Equal values have equal hashes. */
  hash(value: T): number;
  /**
   * Formats a value for logs and error messages. `indent` is the indentation of the current line.
   */
  text(value: T, indent?: number): string;
  /** Creates the default value: an empty collection, or a record with default values. */
  readonly fresh?: () => T;
}

export type ValueOf<K> = K extends Codec<infer T> ? T : never;

const identical = (one: unknown, other: unknown): boolean => one === other;

/** Throws a `DeserializationFailure` for a value of the wrong type. */
export function failToRead(kind: string, json: unknown): never {
  const found =
    json === null || json === undefined ? 'nothing' : Array.isArray(json) ? 'list' : typeof json;
  throw new DeserializationFailure(kind, `unexpected ${found}`);
}

/** Creates a type whose values are the same in the app and in JSON. */
const plain = <T extends string | number | boolean>(
  name: string,
  hash: (value: T) => number,
  read: (json: unknown) => T,
): Codec<T> => ({ name, read, write: (value) => value, equals: identical, hash, text: String });

export const text = plain<string>('text', hashText, (json) =>
  typeof json === 'string' ? json : failToRead('text', json),
);
export const integer = plain<number>('integer', realHash, (json) =>
  Number.isInteger(json) ? (json as number) : failToRead('integer', json),
);
export const bool = plain<boolean>(
  'bool',
  (value) => (value ? 1_231 : 1_237),
  (json) => (typeof json === 'boolean' ? json : failToRead('bool', json)),
);

const NOT_FINITE = new Map<unknown, number>([
  ['NaN', NaN],
  ['INF', Infinity],
  ['-INF', -Infinity],
]);

export const real: Codec<number> = {
  ...plain<number>('real', realHash, (json) =>
    typeof json === 'number' ? json : (NOT_FINITE.get(json) ?? failToRead('real', json)),
  ),
  write: (value) =>
    Number.isFinite(value) ? value : Number.isNaN(value) ? 'NaN' : value > 0 ? 'INF' : '-INF',
};

/**
 * An integer that may be too large for a JavaScript number. It is a string in the app, and a number
 * in JSON. See `parseJson`.
 */
export const longInteger: Codec<string> = {
  ...text,
  name: 'longInteger',
  read(json) {
    if (typeof json === 'string' && json.startsWith(LONG_INTEGER_MARK)) return json.slice(1);
    return String(integer.read(json));
  },
  write: (digits) => LONG_INTEGER_MARK + digits,
};

export const dateTime: Codec<DateTime> = {
  name: 'dateTime',
  read(json) {
    const moment = parseDateTime(text.read(json));
    if (moment === undefined)
      throw new DeserializationFailure('dateTime', `invalid time: ${String(json)}`);
    return moment;
  },
  write: formatDateTime,
  equals: identical,
  hash: realHash,
  text: formatDateTime,
};

export const duration = integer as Codec<number> as Codec<Duration>;

/** Any JSON value. It is neither checked nor converted. */
export const anyJson = <T = unknown>(name = 'any'): Codec<T> => ({
  name,
  read: (json) => json as T,
  write: (value) => value as Json,
  equals: identical,
  hash: () => 0,
  text: (value) => (typeof value === 'object' ? '…' : String(value)), // an object may contain anything, so it isn't logged
});

/** A list element or map value that can be null. */
export const nullable = <T>(kind: Codec<T>): Codec<T | null> => ({
  name: `${kind.name}?`,
  read: (json) => (json === null || json === undefined ? null : kind.read(json)),
  write: (value) => (value === null ? null : kind.write(value)),
  equals: (one, other) =>
    one === other || (one !== null && other !== null && kind.equals(one, other)),
  hash: (value) => (value === null ? UNSET_HASH : kind.hash(value)),
  text: (value, indent) => (value === null ? 'null' : kind.text(value, indent)),
});

/** Refers to a type that is declared later, for records that contain themselves. */
export const lazy = <T>(name: string, kind: () => Codec<T>): Codec<T> => ({
  name,
  read: (json) => kind().read(json),
  write: (value) => kind().write(value),
  equals: (one, other) => kind().equals(one, other),
  hash: (value) => kind().hash(value),
  text: (value, indent) => kind().text(value, indent),
});

import type { DateTime, Duration } from './dateTime.ts';
import { formatDateTime, parseDateTime } from './dateTime.ts';
import { DeserializationFailure } from './failures.ts';
import type { Json } from './json.ts';
import { LONG_INTEGER_MARK, isJsonObject } from './json.ts';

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

export const mixHash = (hash: number, next: number): number => (Math.imul(hash, 31) + next) | 0;

export function hashText(value: string): number {
  let hash = 7;
  for (let at = 0; at < value.length; at++) hash = mixHash(hash, value.charCodeAt(at));
  return hash;
}

const identical = (one: unknown, other: unknown): boolean => one === other;
const hashNumber = (value: number): number => hashText(String(value + 0)); // -0 equals 0

/** A kind that is told by a test and travels as it is. */
function plain<T extends string | number | boolean>(
  name: string,
  accepts: (json: unknown) => boolean,
  hash: (value: T) => number,
): Kind<T> {
  return {
    name,
    read(json) {
      if (accepts(json)) return json as T;
      throw new DeserializationFailure(name, `unexpected ${describe(json)}`);
    },
    write: (value) => value,
    equals: identical,
    hash,
    text: String,
  };
}

const describe = (json: unknown): string =>
  json === null || json === undefined ? 'nothing' : Array.isArray(json) ? 'list' : typeof json;

export const text = plain<string>('text', (json) => typeof json === 'string', hashText);
export const integer = plain<number>('integer', Number.isInteger, hashNumber);
export const bool = plain<boolean>('bool', (json) => typeof json === 'boolean', Number);
export const uri: Kind<string> = { ...text, name: 'uri' };

const NOT_FINITE = new Map([
  ['NaN', NaN],
  ['INF', Infinity],
  ['-INF', -Infinity],
]);

export const real: Kind<number> = {
  ...plain('real', () => false, hashNumber),
  read(json) {
    const value = typeof json === 'number' ? json : NOT_FINITE.get(json as string);
    if (value === undefined)
      throw new DeserializationFailure('real', `unexpected ${describe(json)}`);
    return value;
  },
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
    const moment = typeof json === 'string' ? parseDateTime(json) : undefined;
    if (moment === undefined)
      throw new DeserializationFailure('dateTime', `unexpected ${describe(json)} ${String(json)}`);
    return moment;
  },
  write: formatDateTime,
  equals: identical,
  hash: hashNumber,
  text: formatDateTime,
};

export const duration = integer as Kind<number> as Kind<Duration>;

/** Any JSON, or a value that never leaves the app (a function, a screen's own object): passed on as it is. */
export const opaque = <T = unknown>(name = 'any'): Kind<T> => ({
  name,
  read: (json) => json as T,
  write: (value) => value as Json,
  equals: identical,
  hash: () => 0,
  text: (value) => (isJsonObject(value) ? JSON.stringify(value) : String(value)),
});

/** An element or map value that may be null. */
export const nullable = <T>(kind: Kind<T>): Kind<T | null> => ({
  name: `${kind.name}?`,
  read: (json) => (json === null || json === undefined ? null : kind.read(json)),
  write: (value) => (value === null ? null : kind.write(value)),
  equals: (one, other) =>
    one === other || (one !== null && other !== null && kind.equals(one, other)),
  hash: (value) => (value === null ? 0 : kind.hash(value)),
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

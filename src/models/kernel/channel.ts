import type { Codec } from './codecs.ts';
import { failToRead } from './codecs.ts';
import { hashText } from './hash.ts';
import type { Declaration, Given } from './record.ts';
import { record } from './record.ts';

// Formats of the messages between the app and the native shell: records are lists, and enumeration
// values are numbers.

export interface PositionEnum<M extends string> extends Codec<M> {
  readonly values: readonly M[];
}

/**
 * Declares an enumeration whose values are sent as their index. An index beyond the end is read as
 * the last value.
 */
export const atPosition = <const M extends string>(
  name: string,
  values: readonly M[],
): PositionEnum<M> => ({
  name,
  values,
  read: (json) =>
    (typeof json === 'number' ? values[Math.min(json, values.length - 1)] : undefined) ??
    failToRead(name, json),
  write: (member) => values.indexOf(member),
  equals: (one, other) => one === other,
  hash: hashText,
  text: String,
});

export interface ChannelRecordKind<T> extends Codec<T> {
  make(given: Given<T>): T;
}

/**
 * Declares a record that is sent as the list of its values, in the order of its fields. Undefined
 * values are sent as null.
 */
export function channelRecord<T extends object>(
  name: string,
  declaration: Declaration<T>,
): ChannelRecordKind<T> {
  const kind = record<T>(name, declaration);
  return {
    ...kind,
    read(json) {
      if (!Array.isArray(json)) return failToRead(name, json);
      return kind.read(Object.fromEntries(kind.fields.map(({ key }, index) => [key, json[index]])));
    },
    write(value) {
      const json = kind.write(value);
      return kind.fields.map(({ key }) => json[key] ?? null);
    },
  };
}

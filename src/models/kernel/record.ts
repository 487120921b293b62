import type { Codec } from './codecs.ts';
import { failToRead } from './codecs.ts';
import { DeserializationFailure, NestedFieldFailure, NullFieldFailure } from './failures.ts';
import { hashInOrder, UNSET_HASH } from './hash.ts';
import type { Json, JsonObject } from './json.ts';
import { isJsonObject } from './json.ts';
import { skipInvalid } from './tolerantReader.ts';

// Data that is sent, received or saved is declared as a record, in three steps:
//
//   const goalMetricFields = { id: text, goalId: text, name: optional(text) };
//   export interface GoalMetric extends Shape<typeof goalMetricFields> {}
//   export const GoalMetric = record<GoalMetric>('GoalMetric', goalMetricFields);
//
// The interface is optional, but makes the compiler faster and its messages shorter.
// Values are plain objects. `GoalMetric` creates, reads, writes and compares them, and `change`
// returns a changed copy.

/** A field that is optional, or has other JSON keys or an initial value. */
export interface Field<T, Optional extends boolean = boolean> {
  readonly kind: Codec<T>;
  readonly optional: Optional;
  /** The JSON keys that are read. Only the first one is written. Defaults to the field's name. */
  readonly keys?: readonly string[];
  /** Returns the value for new records. */
  readonly initial?: () => T;
  /**
   * True if the value is the same in all records of the type. It only distinguishes the types of a
   * union.
   */
  readonly constant?: boolean;
}

type Declared = Codec<unknown> | Field<unknown>;
export type Declaration<T> = {
  readonly [K in keyof T]: Codec<NonNullable<T[K]>> | Field<NonNullable<T[K]>>;
};

type DeclaredValue<D> =
  D extends Field<infer T, infer Optional>
    ? Optional extends true
      ? T | undefined
      : T
    : D extends Codec<infer T>
      ? T
      : never;

/**
 * The type of the records that a declaration describes. Every field exists, but its value can be
 * undefined.
 */
export type Shape<F> = { readonly [K in keyof F]: DeclaredValue<F[K]> };

const asField = <T>(declared: Codec<T> | Field<T>): Field<T> =>
  'kind' in declared ? declared : { kind: declared, optional: false };

export const optional = <T>(kind: Codec<T>): Field<T, true> => ({ kind, optional: true });

/**
 * A field with an initial value. If `initial` is a function, it is called for each new record. The
 * field is never undefined, not even with `optional`, which only moves it to the optional fields
 * when the record is written.
 */
export const withDefault = <T>(
  declared: Codec<T> | Field<T>,
  initial: NoInfer<T> | (() => T),
): Field<T, false> =>
  ({
    ...asField(declared),
    initial: typeof initial === 'function' ? (initial as () => T) : () => initial,
  }) as Field<T, false>;

/**
 * A field whose JSON key differs from its name. Further keys are old names, which are read but not
 * written.
 */
export function withKey<T>(keys: string | readonly string[], kind: Codec<T>): Field<T, false>;
export function withKey<T, Optional extends boolean>(
  keys: string | readonly string[],
  field: Field<T, Optional>,
): Field<T, Optional>;
export function withKey<T>(
  keys: string | readonly string[],
  declared: Codec<T> | Field<T>,
): Field<T> {
  return { ...asField(declared), keys: [keys].flat() };
}

type Collection = readonly unknown[] | ReadonlySet<unknown> | ReadonlyMap<never, unknown>;

/**
 * The fields that `make` requires: all that can't be undefined, aren't collections, and have no
 * initial value.
 */
type Needed<T, Initial extends keyof T> = {
  [K in keyof T]: undefined extends T[K]
    ? never
    : T[K] extends Collection
      ? never
      : K extends Initial
        ? never
        : K;
}[keyof T];
export type Given<T, Initial extends keyof T = never> = Partial<T> & Pick<T, Needed<T, Initial>>;

export interface RecordKind<T, Initial extends keyof T = never> extends Codec<T> {
  /**
   * Creates a record. Throws a `NullFieldFailure` or `NestedFieldFailure` if a required field is
   * missing.
   */
  make(given: Given<T, Initial>): T;
  /**
   * Converts a record to JSON, required fields first. Unset fields are undefined, so
   * `JSON.stringify` leaves them out.
   */
  write(value: T): JsonObject;
  readonly fields: readonly CompiledField[];
}

interface CompiledField extends Field<unknown> {
  readonly name: string;
  readonly key: string;
  readonly aliases: readonly string[];
}

const valueAt = (value: object, { name }: CompiledField): unknown =>
  (value as Readonly<Record<string, unknown>>)[name];

/**
 * Creates an object with all keys. Copying it and setting the values is much faster than adding
 * keys one by one.
 */
const blankWith = (keys: readonly string[]): Readonly<Record<string, undefined>> =>
  Object.fromEntries(keys.map((key) => [key, undefined]));

/** Prepares the fields of a record for reading and writing. */
function layOut(declaration: Readonly<Record<string, Declared>>) {
  const declared = Object.entries(declaration).map(([name, declaredField]): CompiledField => {
    const field = asField(declaredField);
    const [key = name, ...aliases] = field.keys ?? [];
    return { ...field, name, key, aliases };
  });
  const fields = declared.filter((field) => !field.constant);
  const keysOf = (isOptional: boolean) =>
    fields.filter((field) => field.optional === isOptional).map((field) => field.key);
  return {
    fields,
    needed: declared.filter((field) => !field.optional || field.initial),
    byKey: new Map(
      fields.flatMap((field) => [field.key, ...field.aliases].map((key) => [key, field])),
    ),
    blank: blankWith(declared.map((field) => field.name)),
    blankJson: blankWith([...keysOf(false), ...keysOf(true)]),
  };
}

/**
 * Declares a record. `Initial` names the fields with an initial value, which `make` doesn't
 * require.
 */
export function record<T extends object, Initial extends keyof T = never>(
  name: string,
  declaration: Declaration<T>,
): RecordKind<T, Initial> {
  // Calculated at the first use, because the first page needs only a few of the many records.
  let known: ReturnType<typeof layOut> | undefined;
  const layout = () => (known ??= layOut(declaration));

  /**
   * Adds the default values of missing fields. Throws an error that names the first field without
   * one.
   */
  function complete(values: Record<string, unknown>): T {
    let missing: string | undefined;
    for (const field of layout().needed) {
      if (values[field.name] !== undefined) continue;
      const fresh = field.initial ?? field.kind.fresh;
      if (fresh === undefined) {
        missing ??= field.name;
        continue;
      }
      try {
        values[field.name] = fresh();
      } catch (failure) {
        throw new NestedFieldFailure(name, field.name, failure);
      }
    }
    if (missing !== undefined) throw new NullFieldFailure(name, missing);
    return values as T;
  }

  return {
    name,
    get fields() {
      return layout().fields;
    },
    make: (given) => complete({ ...layout().blank, ...given }),
    fresh: () => complete({ ...layout().blank }),
    read(json) {
      if (!isJsonObject(json)) return failToRead(name, json);
      const { blank, byKey } = layout();
      try {
        const values: Record<string, unknown> = { ...blank };
        // Iterate over the keys in the JSON, not over the declared fields: most of the many records
        // have only a few of them.
        for (const key in json) {
          const field = byKey.get(key);
          const value = json[key];
          if (field === undefined || value === undefined || value === null) continue;
          const isOldKey = key !== field.key;
          if (isOldKey && values[field.name] !== undefined) continue;
          try {
            values[field.name] = field.kind.read(value);
          } catch (failure) {
            if (!field.optional && !field.initial) throw failure;
            skipInvalid(name, failure);
          }
        }
        return complete(values);
      } catch (failure) {
        throw new DeserializationFailure(name, failure);
      }
    },
    write(value) {
      const { blankJson, fields } = layout();
      const json: { [key: string]: Json | undefined } = { ...blankJson };
      for (const field of fields) {
        const fieldValue = valueAt(value, field);
        if (fieldValue !== undefined) json[field.key] = field.kind.write(fieldValue);
      }
      return json;
    },
    equals(one, other) {
      if (one === other) return true;
      for (const field of layout().fields) {
        const [mine, theirs] = [valueAt(one, field), valueAt(other, field)];
        if (mine === theirs) continue;
        if (mine === undefined || theirs === undefined) return false;
        if (!field.kind.equals(mine, theirs)) return false;
      }
      return true;
    },
    hash: (value) =>
      hashInOrder(
        layout().fields.map((field) => {
          const fieldValue = valueAt(value, field);
          return fieldValue === undefined ? UNSET_HASH : field.kind.hash(fieldValue);
        }),
      ),
    text(value, indent = 0) {
      const inner = indent + 2;
      const lines = layout()
        .fields.filter((field) => valueAt(value, field) !== undefined)
        .map((field) => {
          const fieldText = field.kind.text(valueAt(value, field), inner);
          return `${' '.repeat(inner)}${field.name}=${fieldText},\n`;
        });
      return `${name} {\n${lines.join('')}${' '.repeat(indent)}}`;
    },
  };
}

/** Returns a copy with some fields replaced, or `value` itself if nothing differs. */
export function change<T extends object>(value: T, changes: Partial<T>): T {
  for (const name in changes) if (changes[name] !== value[name]) return { ...value, ...changes };
  return value;
}

import { DeserializationFailure, NestedFieldFailure, NullFieldFailure } from './failures.ts';
import { UNSET_HASH, hashInOrder } from './hash.ts';
import type { Json, JsonObject } from './json.ts';
import { isJsonObject } from './json.ts';
import type { Kind } from './kinds.ts';
import { refuse } from './kinds.ts';
import { leaveOut } from './leniency.ts';

// What comes from a service, goes to one or is saved is a value record, declared in three steps:
//
//   const goalMetricFields = { id: text, goalId: text, name: optional(text) };
//   export interface GoalMetric extends Shape<typeof goalMetricFields> {}
//   export const GoalMetric = record<GoalMetric>('GoalMetric', goalMetricFields);
//
// The interface gives the type a name: the compiler is quicker with it, and its messages shorter.
// A value is a plain object: `GoalMetric` makes, reads, writes and compares it, `change` changes it.

/** A field that is more than a required value of a kind. */
export interface Field<T, Optional extends boolean = boolean> {
  readonly kind: Kind<T>;
  readonly optional: Optional;
  /** The JSON keys that are read, the written one first; else the field's name. */
  readonly keys?: readonly string[];
  /** What a new record starts with. */
  readonly initial?: () => T;
  /** The same in every record of its kind: it tells members of a union apart, no more. */
  readonly constant?: boolean;
}

type Declared = Kind<unknown> | Field<unknown>;
export type Declaration<T> = {
  readonly [K in keyof T]: Kind<NonNullable<T[K]>> | Field<NonNullable<T[K]>>;
};

type DeclaredValue<D> =
  D extends Field<infer T, infer Optional>
    ? Optional extends true
      ? T | undefined
      : T
    : D extends Kind<infer T>
      ? T
      : never;

/** The value that a declaration describes. Every field is there; an unset one is undefined. */
export type Shape<F> = { readonly [K in keyof F]: DeclaredValue<F[K]> };

const asField = <T>(declared: Kind<T> | Field<T>): Field<T> =>
  'kind' in declared ? declared : { kind: declared, optional: false };

export const optional = <T>(kind: Kind<T>): Field<T, true> => ({ kind, optional: true });

/**
 * A field that a new record already holds; one that makes its value is called for each new record. It is
 * never unset: `optional` inside only tells that it is written among the optional fields.
 */
export const initially = <T>(
  declared: Kind<T> | Field<T>,
  initial: NoInfer<T> | (() => T),
): Field<T, false> =>
  ({
    ...asField(declared),
    initial: typeof initial === 'function' ? (initial as () => T) : () => initial,
  }) as Field<T, false>;

/** A field whose JSON key is not its name. Further keys are old spellings: read, never written. */
export function keyed<T>(keys: string | readonly string[], kind: Kind<T>): Field<T, false>;
export function keyed<T, Optional extends boolean>(
  keys: string | readonly string[],
  field: Field<T, Optional>,
): Field<T, Optional>;
export function keyed<T>(keys: string | readonly string[], declared: Kind<T> | Field<T>): Field<T> {
  return { ...asField(declared), keys: [keys].flat() };
}

type Collection = readonly unknown[] | ReadonlySet<unknown> | ReadonlyMap<never, unknown>;

/** What `make` must be given: all but what may be unset, starts empty, or has an initial value. */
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

export interface RecordKind<T, Initial extends keyof T = never> extends Kind<T> {
  /** A new record; throws a `NullFieldFailure` or `NestedFieldFailure` for what is missing. */
  make(given: Given<T, Initial>): T;
  /** Required fields come first. Unset ones are undefined, which JSON text leaves out. */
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

/** An object with all these keys, to copy and fill: growing one key by key is much slower. */
const blankWith = (keys: readonly string[]): Readonly<Record<string, undefined>> =>
  Object.fromEntries(keys.map((key) => [key, undefined]));

/** A record's fields, sorted by what is done with them. */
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

/** The second type parameter names the fields with an initial value, which `make` may leave out. */
export function record<T extends object, Initial extends keyof T = never>(
  name: string,
  declaration: Declaration<T>,
): RecordKind<T, Initial> {
  // The app declares many more records than its first page uses.
  let known: ReturnType<typeof layOut> | undefined;
  const layout = () => (known ??= layOut(declaration));

  /** Fills what was not given, or names the first field that can't be filled. */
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
      if (!isJsonObject(json)) return refuse(name, json);
      const { blank, byKey } = layout();
      try {
        const values: Record<string, unknown> = { ...blank };
        // By the keys that are there: records come by the thousand and leave most fields out.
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
            leaveOut(name, failure);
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

/** The same value with some fields replaced: `value` itself when nothing differs. */
export function change<T extends object>(value: T, changes: Partial<T>): T {
  for (const name in changes) if (changes[name] !== value[name]) return { ...value, ...changes };
  return value;
}

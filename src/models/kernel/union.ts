import type { Codec } from './codecs.ts';
import { text } from './codecs.ts';
import { DeserializationFailure } from './failures.ts';
import type { Json, JsonObject } from './json.ts';
import { textAt } from './json.ts';
import type { Field } from './record.ts';

/** Declares the field `$`, which contains the name of the record type in a union. */
export const wireName = <N extends string>(name: N): Field<N, false> => ({
  kind: text as Codec<string> as Codec<N>,
  optional: false,
  initial: () => name,
  constant: true,
});

interface Member {
  readonly $: string;
}

/**
 * A value of one of several record types. In JSON, its first key "$" contains the name of the type.
 */
export function union<T extends Member>(
  name: string,
  members: { readonly [N in T['$']]: Codec<Extract<T, { readonly $: N }>> },
): Codec<T> {
  const byName = new Map<string, Codec<T>>(Object.entries(members));
  const kindOf = (value: T): Codec<T> => byName.get(value.$)!;
  return {
    name,
    read(json) {
      const tag = textAt(json as Json, '$');
      const member = byName.get(tag ?? '');
      if (!member) throw new DeserializationFailure(name, `unknown type ${tag}`);
      return member.read(json);
    },
    write: (value) => ({ $: value.$, ...(kindOf(value).write(value) as JsonObject) }),
    equals: (one, other) => one.$ === other.$ && kindOf(one).equals(one, other),
    hash: (value) => kindOf(value).hash(value),
    text: (value, indent) => kindOf(value).text(value, indent),
  };
}

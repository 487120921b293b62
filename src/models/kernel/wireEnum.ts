import type { Codec } from './codecs.ts';
import { DeserializationFailure } from './failures.ts';
import { hashText } from './hash.ts';

/**
 * An enumeration. The app uses the names of its values, and JSON contains a string for each of
 * them.
 */
export interface WireEnum<M extends string> extends Codec<M> {
  /** All values, in the order of their declaration. */
  readonly values: readonly M[];
  /** Reads the JSON string of a value, or its name. */
  read(json: unknown): M;
  write(member: M): string;
}

export type MemberOf<E> = E extends WireEnum<infer M> ? M : never;

interface Options<M> {
  /** The result for unknown JSON values. Without a fallback, reading them throws. */
  readonly fallback?: NoInfer<M>;
}

/** Declares an enumeration. `members` contains the JSON string of each value. */
export function wireEnum<M extends string>(
  name: string,
  members: Readonly<Record<M, string>>,
  { fallback }: Options<M> = {},
): WireEnum<M> {
  const values = Object.keys(members) as M[];

  // Created at the first read, because the first page needs only a few of the many enumerations.
  let byText: ReadonlyMap<unknown, M> | undefined;
  const membersByText = () =>
    new Map<unknown, M>([
      ...values.map((member) => [member, member] as const),
      ...values.map((member) => [members[member], member] as const),
    ]);

  return {
    name,
    values,
    read(json) {
      byText ??= membersByText();
      const member = byText.get(json) ?? fallback;
      if (member === undefined) throw new DeserializationFailure(name, json);
      return member;
    },
    write: (member) => members[member],
    equals: (one, other) => one === other,
    hash: hashText,
    text: String,
  };
}

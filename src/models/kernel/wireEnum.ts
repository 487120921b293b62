import { DeserializationFailure } from './failures.ts';
import { hashText } from './hash.ts';
import type { Kind } from './kinds.ts';

/** A closed set of names. In the app a member is its name; its wire text exists only on the way out. */
export interface WireEnum<M extends string> extends Kind<M> {
  /** All members in declaration order. */
  readonly values: readonly M[];
  /** Reads a member's wire text, or its name. */
  read(json: unknown): M;
  write(member: M): string;
}

export type MemberOf<E> = E extends WireEnum<infer M> ? M : never;

interface Options<M> {
  /** What anything unknown reads as. Without it the read fails. */
  readonly fallback?: NoInfer<M>;
}

/** `members` gives each member's wire text. */
export function wireEnum<M extends string>(
  name: string,
  members: Readonly<Record<M, string>>,
  { fallback }: Options<M> = {},
): WireEnum<M> {
  const values = Object.keys(members) as M[];

  // Made at the first read: the app has many enumerations, and its first page reads few.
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

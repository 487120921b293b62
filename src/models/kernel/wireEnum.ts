import { DeserializationFailure } from './failures.ts';
import { hashText } from './hash.ts';
import type { Kind } from './kinds.ts';

/** A closed set of names. In the app a member is its name; its wire text exists only on the way out. */
export interface WireEnum<M extends string> extends Kind<M> {
  /** All members in declaration order. */
  readonly values: readonly M[];
  /** The member with exactly this name. */
  valueOf(name: string): M;
  write(member: M): string;
}

export type MemberOf<E> = E extends WireEnum<infer M> ? M : never;

interface Reading<M> {
  /** What an unknown text reads as. Without it the text fails the read. */
  readonly fallback?: NoInfer<M>;
  /** `plain`: a value that is not text is an error, fallback or not. `upper`: wire texts match in any case, names don't. */
  readonly reads?: 'plain' | 'upper';
}

/** `members` gives each member's wire text. */
export function wireEnum<M extends string>(
  name: string,
  members: Readonly<Record<M, string>>,
  { fallback, reads }: Reading<M> = {},
): WireEnum<M> {
  const values = Object.keys(members) as M[];
  const isMember = (name: unknown): name is M => Object.hasOwn(members, name as string);
  let byWire: Map<unknown, M> | undefined; // made when first needed: the app has hundreds of them
  const memberOf = (wire: unknown): M | undefined => {
    byWire ??= new Map(values.map((member) => [members[member], member]));
    return byWire.get(wire) ?? (reads !== 'upper' && isMember(wire) ? wire : undefined);
  };

  const otherwise = (unknown: unknown): M => {
    if (fallback !== undefined) return fallback;
    throw new DeserializationFailure(name, typeof unknown === 'string' ? unknown : '');
  };
  return {
    name,
    values,
    valueOf: (member) => (isMember(member) ? member : otherwise(member)),
    read(json) {
      if (reads === 'plain' && typeof json !== 'string')
        throw new DeserializationFailure(name, 'not a text');
      return memberOf(reads === 'upper' ? String(json).toUpperCase() : json) ?? otherwise(json);
    },
    write: (member) => members[member],
    equals: (one, other) => one === other,
    hash: hashText,
    text: String,
  };
}

import type { DateTime } from '#models/kernel/dateTime.ts';
import { formatDateTime, parseDateTime } from '#models/kernel/dateTime.ts';
import type { WireEnum } from '#models/kernel/wireEnum.ts';

/** How one kind of value stands in an address. */
export interface ParameterKind<T> {
  write(value: T): string;
  /** Nothing for a text that does not convert. */
  read(text: string): T | undefined;
  /** Such a text makes the whole address unreadable, where others count as absent. */
  readonly isStrict?: boolean;
}

export const text: ParameterKind<string> = { write: String, read: String };

export const integer: ParameterKind<number> = {
  write: String,
  read: (digits) => (/^-?\d+$/.test(digits) ? Number(digits) : undefined),
};

export const bool: ParameterKind<boolean> = {
  write: String,
  read: (word) => (word === 'true' ? true : word === 'false' ? false : undefined),
  isStrict: true,
};

export const dateTime: ParameterKind<DateTime> = { write: formatDateTime, read: parseDateTime };

export const uri: ParameterKind<string> = {
  write: String,
  read: (address) => (URL.canParse(address, 'https://any') ? address : undefined),
};

export const toKebabCase = (name: string): string =>
  name.replace(/(?<=[a-z0-9])(?=[A-Z])|(?<=[A-Z])(?=[A-Z][a-z])/g, '-').toLowerCase();

/** A member of an enumeration, by its wire text. */
export const member = <M extends string>(kind: WireEnum<M>): ParameterKind<M> => ({
  write: (value) => kind.write(value),
  read: (text) => kind.values.find((value) => kind.write(value) === text),
});

/** A member of an enumeration whose texts are for people: its name in kebab case. */
export const memberName = <M extends string>({ values }: WireEnum<M>): ParameterKind<M> => ({
  write: toKebabCase,
  read: (name) => values.find((value) => toKebabCase(value) === name),
});

/** A parameter behind the "?" of an address. A bare kind may be left out. */
export interface QueryParameter<T, Presence extends 'required' | 'filled' | 'open'> {
  readonly kind: ParameterKind<T>;
  readonly presence: Presence;
  /** What the page gets when the address has no usable value. */
  readonly initial?: T;
  /** What stands in the address for the value that the caller gave. */
  written(given: T | undefined): T | undefined;
}

const asGiven = <T>(given: T): T => given;

export const required = <T>(kind: ParameterKind<T>): QueryParameter<T, 'required'> => ({
  kind,
  presence: 'required',
  written: asGiven,
});

type Filled<T> = QueryParameter<T, 'filled'>;

/** Starts with a value that is never written. */
export const unless = <T>(kind: ParameterKind<T>, initial: NoInfer<T>): Filled<T> => ({
  kind,
  presence: 'filled',
  initial,
  written: (given) => (given === initial ? undefined : given),
});

/** Starts with a value that is written like any other. */
export const always = <T>(kind: ParameterKind<T>, initial: NoInfer<T>): Filled<T> => ({
  kind,
  presence: 'filled',
  initial,
  written: (given) => given ?? initial,
});

/** Starts with a value for the page alone: the address holds what the caller gave. */
export const whenSet = <T>(kind: ParameterKind<T>, initial: NoInfer<T>): Filled<T> => ({
  kind,
  presence: 'filled',
  initial,
  written: asGiven,
});

export const open = <T>(kind: ParameterKind<T>): QueryParameter<T, 'open'> => ({
  kind,
  presence: 'open',
  written: asGiven,
});

import type { DateTime } from '#models/kernel/dateTime.ts';
import { formatDateTime, parseDateTime } from '#models/kernel/dateTime.ts';
import type { WireEnum } from '#models/kernel/wireEnum.ts';

/** Converts one type of value to text in a URL, and back. */
export interface ParameterKind<T> {
  write(value: T): string;
  /** Returns undefined if the text is invalid. */
  read(text: string): T | undefined;
  /**
   * If true, an invalid text makes the whole URL invalid. Otherwise, the parameter counts as
   * missing.
   */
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

/** A value of an enumeration, written as its JSON value. */
export const member = <M extends string>(kind: WireEnum<M>): ParameterKind<M> => ({
  write: (value) => kind.write(value),
  read: (text) => kind.values.find((value) => kind.write(value) === text),
});

/**
 * A value of an enumeration, written as its name in kebab case. For enumerations whose JSON values
 * are display texts.
 */
export const memberName = <M extends string>({ values }: WireEnum<M>): ParameterKind<M> => ({
  write: toKebabCase,
  read: (name) => values.find((value) => toKebabCase(value) === name),
});

/** A query parameter. If a route declares only a `ParameterKind`, the parameter is optional. */
export interface QueryParameter<T, Presence extends 'required' | 'filled' | 'open'> {
  readonly kind: ParameterKind<T>;
  readonly presence: Presence;
  /** The value that the page gets if the URL has none, or an invalid one. */
  readonly initial?: T;
  /** Returns the value to write to the URL. */
  written(given: T | undefined): T | undefined;
}

const asGiven = <T>(given: T): T => given;

export const required = <T>(kind: ParameterKind<T>): QueryParameter<T, 'required'> => ({
  kind,
  presence: 'required',
  written: asGiven,
});

type Filled<T> = QueryParameter<T, 'filled'>;

/** A parameter with a default value, which is left out of the URL. */
export const unless = <T>(kind: ParameterKind<T>, initial: NoInfer<T>): Filled<T> => ({
  kind,
  presence: 'filled',
  initial,
  written: (given) => (given === initial ? undefined : given),
});

/** A parameter with a default value, which is also written to the URL. */
export const always = <T>(kind: ParameterKind<T>, initial: NoInfer<T>): Filled<T> => ({
  kind,
  presence: 'filled',
  initial,
  written: (given) => given ?? initial,
});

/**
 * A parameter with a default value for the page. Only values from the caller are written to the
 * URL.
 */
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

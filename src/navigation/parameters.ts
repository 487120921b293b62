import type { DateTime } from '#models/kernel/dateTime.ts';
import { formatDateTime, parseDateTime } from '#models/kernel/dateTime.ts';
import type { WireEnum } from '#models/kernel/wireEnum.ts';

/** Converts one type of value to text in a URL, and back. */
export interface ParamCodec<T> {
  write(value: T): string;
  /** Returns undefined if the text is invalid. */
  read(text: string): T | undefined;
  /**
   * If true, an invalid text makes the whole URL invalid. Otherwise, the parameter counts as
   * missing.
   */
  readonly isStrict?: boolean;
}

export const stringParam: ParamCodec<string> = { write: String, read: String };

export const integerParam: ParamCodec<number> = {
  write: String,
  read: (digits) => (/^-?\d+$/.test(digits) ? Number(digits) : undefined),
};

export const booleanParam: ParamCodec<boolean> = {
  write: String,
  read: (word) => (word === 'true' ? true : word === 'false' ? false : undefined),
  isStrict: true,
};

export const dateTimeParam: ParamCodec<DateTime> = { write: formatDateTime, read: parseDateTime };

export const uriParam: ParamCodec<string> = {
  write: String,
  read: (address) => (URL.canParse(address, 'https://any') ? address : undefined),
};

export const toKebabCase = (name: string): string =>
  name.replace(/(?<=[a-z0-9])(?=[A-Z])|(?<=[A-Z])(?=[A-Z][a-z])/g, '-').toLowerCase();

/** A value of an enumeration, written as its JSON value. */
export const enumParam = <M extends string>(kind: WireEnum<M>): ParamCodec<M> => ({
  write: (value) => kind.write(value),
  read: (text) => kind.values.find((value) => kind.write(value) === text),
});

/**
 * A value of an enumeration, written as its name in kebab case. For enumerations whose JSON values
 * are display texts.
 */
export const enumNameParam = <M extends string>({ values }: WireEnum<M>): ParamCodec<M> => ({
  write: toKebabCase,
  read: (name) => values.find((value) => toKebabCase(value) === name),
});

/** A query parameter. If a route declares only a `ParamCodec`, the parameter is optional. */
export interface QueryParameter<T, Presence extends 'required' | 'filled' | 'open'> {
  readonly kind: ParamCodec<T>;
  readonly presence: Presence;
  /** The value that the page gets if the URL has none, or an invalid one. */
  readonly initial?: T;
  /** Returns the value to write to the URL. */
  written(given: T | undefined): T | undefined;
}

const asGiven = <T>(given: T): T => given;

export const requiredParam = <T>(kind: ParamCodec<T>): QueryParameter<T, 'required'> => ({
  kind,
  presence: 'required',
  written: asGiven,
});

type Filled<T> = QueryParameter<T, 'filled'>;

/** A parameter with a default value, which is left out of the URL. */
export const defaultParam = <T>(kind: ParamCodec<T>, initial: NoInfer<T>): Filled<T> => ({
  kind,
  presence: 'filled',
  initial,
  written: (given) => (given === initial ? undefined : given),
});

/** A parameter with a default value, which is also written to the URL. */
export const alwaysWrittenParam = <T>(kind: ParamCodec<T>, initial: NoInfer<T>): Filled<T> => ({
  kind,
  presence: 'filled',
  initial,
  written: (given) => given ?? initial,
});

/**
 * A parameter with a default value for the page. Only values from the caller are written to the
 * URL.
 */
export const pageDefaultParam = <T>(kind: ParamCodec<T>, initial: NoInfer<T>): Filled<T> => ({
  kind,
  presence: 'filled',
  initial,
  written: asGiven,
});

export const optionalParam = <T>(kind: ParamCodec<T>): QueryParameter<T, 'open'> => ({
  kind,
  presence: 'open',
  written: asGiven,
});

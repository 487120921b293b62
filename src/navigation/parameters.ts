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
  read: (text) => (/^-?\d+$/.test(text) ? Number(text) : undefined),
};

export const booleanParam: ParamCodec<boolean> = {
  write: String,
  read: (text) => (text === 'true' ? true : text === 'false' ? false : undefined),
  isStrict: true,
};

export const dateTimeParam: ParamCodec<DateTime> = { write: formatDateTime, read: parseDateTime };

export const uriParam: ParamCodec<string> = {
  write: String,
  read: (url) => (URL.canParse(url, 'https://any') ? url : undefined),
};

export const toKebabCase = (name: string): string =>
  name.replace(/(?<=[a-z0-9])(?=[A-Z])|(?<=[A-Z])(?=[A-Z][a-z])/g, '-').toLowerCase();

/** A value of an enumeration, written as its JSON value. */
export const enumParam = <M extends string>(codec: WireEnum<M>): ParamCodec<M> => ({
  write: (value) => codec.write(value),
  read: (text) => codec.values.find((value) => codec.write(value) === text),
});

/** One of these names, written in kebab case. */
export const nameParam = <Name extends string>(names: () => readonly Name[]): ParamCodec<Name> => ({
  write: toKebabCase,
  read: (text) => names().find((name) => toKebabCase(name) === text),
});

/** A query parameter. If a route declares only a `ParamCodec`, the parameter is optional. */
export interface QueryParameter<T, Presence extends 'required' | 'filled' | 'open'> {
  readonly codec: ParamCodec<T>;
  readonly presence: Presence;
  /** The value that the page gets if the URL has none, or an invalid one. */
  readonly defaultValue?: T;
  /** Returns the value to write to the URL. */
  valueToWrite(value: T | undefined): T | undefined;
}

const unchanged = <T>(value: T): T => value;

export const requiredParam = <T>(codec: ParamCodec<T>): QueryParameter<T, 'required'> => ({
  codec,
  presence: 'required',
  valueToWrite: unchanged,
});

type Filled<T> = QueryParameter<T, 'filled'>;

/** A parameter with a default value, which is left out of the URL. */
export const defaultParam = <T>(codec: ParamCodec<T>, defaultValue: NoInfer<T>): Filled<T> => ({
  codec,
  presence: 'filled',
  defaultValue,
  valueToWrite: (value) => (value === defaultValue ? undefined : value),
});

/** A parameter with a default value, which is also written to the URL. */
export const alwaysWrittenParam = <T>(
  codec: ParamCodec<T>,
  defaultValue: NoInfer<T>,
): Filled<T> => ({
  codec,
  presence: 'filled',
  defaultValue,
  valueToWrite: (value) => value ?? defaultValue,
});

/**
 * A parameter with a default value for the page. Only values from the caller are written to the
 * URL.
 */
export const pageDefaultParam = <T>(codec: ParamCodec<T>, defaultValue: NoInfer<T>): Filled<T> => ({
  codec,
  presence: 'filled',
  defaultValue,
  valueToWrite: unchanged,
});

export const optionalParam = <T>(codec: ParamCodec<T>): QueryParameter<T, 'open'> => ({
  codec,
  presence: 'open',
  valueToWrite: unchanged,
});

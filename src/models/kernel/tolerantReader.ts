import { DeserializationFailure } from './failures.ts';

interface Leniency {
  /** The complete JSON value that is being read. */
  readonly json: unknown;
  readonly reportFailure: (failure: unknown) => void;
}

let current: Leniency | undefined;

/**
 * Reads JSON that may be partly damaged, or newer than this version of the app. Invalid list
 * entries, map entries and optional fields are skipped and reported. Other errors throw as usual.
 */
export function readTolerantly<T>(
  json: unknown,
  reportFailure: (failure: unknown) => void,
  read: () => T,
): T {
  const before = current;
  current = { json, reportFailure };
  try {
    return read();
  } finally {
    current = before;
  }
}

/**
 * Skips and reports an invalid entry or optional field during `readTolerantly`. Otherwise throws
 * the error.
 */
export function skipInvalid(kind: string, failure: unknown): void {
  if (!current) throw failure;
  current.reportFailure(new DeserializationFailure(kind, failure));
}

/**
 * True if the list could be read. A list without a valid entry counts as invalid, not as empty,
 * unless it is inside another value.
 */
export const isReadable = (json: readonly unknown[], values: readonly unknown[]): boolean =>
  values.length > 0 || json.length === 0 || json !== current?.json;

import { DeserializationFailure } from './failures.ts';

interface Leniency {
  /** What is read as a whole. */
  readonly json: unknown;
  readonly tellFailure: (failure: unknown) => void;
}

let present: Leniency | undefined;

/**
 * Reads what may be newer than this app, or damaged in places. An entry that does not read is left out
 * alone, and so is the value of a field that needs none; both are told. Anything else fails as usual.
 */
export function readLeniently<T>(
  json: unknown,
  tellFailure: (failure: unknown) => void,
  read: () => T,
): T {
  const before = present;
  present = { json, tellFailure };
  try {
    return read();
  } finally {
    present = before;
  }
}

/** Called for an entry or a field's value that does not read: goes on without it, or throws. */
export function leaveOut(kind: string, failure: unknown): void {
  if (!present) throw failure;
  present.tellFailure(new DeserializationFailure(kind, failure));
}

/** A collection of which nothing reads is not an empty one, if it is all that was to be read. */
export const isRead = (json: readonly unknown[], values: readonly unknown[]): boolean =>
  values.length > 0 || json.length === 0 || json !== present?.json;

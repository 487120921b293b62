const reasonOf = (cause: unknown): string =>
  cause instanceof Error ? cause.message : String(cause);

/** Thrown if a required field is missing. */
export class NullFieldFailure extends Error {
  override readonly name = 'NullFieldFailure';

  constructor(record: string, field: string) {
    super(`Tried to construct class "${record}" with null for non-nullable field "${field}".`);
  }
}

/**
 * Thrown if a required record inside another one is missing, and can't be created from default
 * values.
 */
export class NestedFieldFailure extends Error {
  override readonly name = 'NestedFieldFailure';

  constructor(record: string, field: string, cause: unknown) {
    super(
      `Tried to build class "${record}" but nested builder for field "${field}" threw: ${reasonOf(cause)}`,
      {
        cause,
      },
    );
  }
}

/**
 * Thrown if a JSON value doesn't match the declared type. Each enclosing type wraps the error once
 * more.
 */
export class DeserializationFailure extends Error {
  override readonly name = 'DeserializationFailure';

  constructor(kind: string, cause: unknown) {
    super(`Deserializing to '${kind}' failed due to: ${reasonOf(cause)}`, { cause });
  }
}

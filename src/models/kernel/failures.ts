const reasonOf = (cause: unknown): string =>
  cause instanceof Error ? cause.message : String(cause);

/** A required field was left unset. */
export class NullFieldFailure extends Error {
  override readonly name = 'NullFieldFailure';

  constructor(record: string, field: string) {
    super(`Tried to construct class "${record}" with null for non-nullable field "${field}".`);
  }
}

/** A record inside a record could not be made from nothing. */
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

/** A JSON value does not read as the wanted kind; each enclosing kind wraps the failure once more. */
export class DeserializationFailure extends Error {
  override readonly name = 'DeserializationFailure';

  constructor(kind: string, cause: unknown) {
    super(`Deserializing to '${kind}' failed due to: ${reasonOf(cause)}`, { cause });
  }
}

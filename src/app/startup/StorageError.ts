/** Thrown if the saved data can't be read because the phone has no free space left. */
export class StorageError extends Error {
  override readonly name = 'StorageError';
}

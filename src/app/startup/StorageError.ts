/** The app can't start without what is saved on the phone. */
export class StorageError extends Error {
  override readonly name = 'StorageError';
}

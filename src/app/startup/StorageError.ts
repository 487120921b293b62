/** The app can't read what is saved on the phone, since that has no room left. */
export class StorageError extends Error {
  override readonly name = 'StorageError';
}

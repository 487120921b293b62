const NAME = 'pictures';

/** Opens the image cache. Undefined on plain HTTP. */
export const openImageCache = async (): Promise<Cache | undefined> => globalThis.caches?.open(NAME);

/** Deletes the image cache. Returns true if there was one. */
export const deleteImageCache = async (): Promise<boolean> =>
  (await globalThis.caches?.delete(NAME)) ?? false;

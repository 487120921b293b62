const NAME = 'pictures';

/** Opens the image cache. Undefined for pages that were loaded without HTTPS. */
export const openImageCache = async (): Promise<Cache | undefined> => globalThis.caches?.open(NAME);

/** Deletes the image cache. Returns true if there was one. */
export const deleteImageCache = async (): Promise<boolean> =>
  (await globalThis.caches?.delete(NAME)) ?? false;

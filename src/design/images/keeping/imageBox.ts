const NAME = 'pictures';

/** Where this phone keeps the cloud's pictures. A page that came without encryption has no such place. */
export const openImageBox = async (): Promise<Cache | undefined> => globalThis.caches?.open(NAME);

/** Tells whether there was one. */
export const deleteImageBox = async (): Promise<boolean> =>
  (await globalThis.caches?.delete(NAME)) ?? false;

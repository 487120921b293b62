const NAME = 'pictures';

/** Opens the image cache. Undefined on plain HTTP. */
export const openImageCache = async (): Promise<Cache | undefined> => globalThis.caches?.open(NAME);

export const deleteImageCache = async (): Promise<unknown> => globalThis.caches?.delete(NAME);

import { onSessionEnd } from '#store/session.ts';

const NAME = 'pictures';
const VALID_UNTIL = 'valid-until';
const CACHED_AT = 'cached-at';
/** Number of images that stay when old ones are deleted. With 70 KB each, they need about 100 MB. */
const MAX_IMAGES = 1_500;
/** Old images are deleted at the first new image after a start, and then each time after so many. */
const NEW_IMAGES_PER_CLEANUP = 500;

interface KeptImage {
  readonly file: Blob;
  readonly isOutdated: boolean;
}

/** Opens the cache. Undefined on plain HTTP. */
const openCache = async (): Promise<Cache | undefined> => globalThis.caches?.open(NAME);

/** Returns the cached image with this URL, if there is one. */
export async function readCachedImage(url: string): Promise<KeptImage | undefined> {
  const kept = await (await openCache())?.match(url);
  if (!kept) return undefined;
  const isOutdated = Number(kept.headers.get(VALID_UNTIL)) < Date.now();
  return { file: await kept.blob(), isOutdated };
}

/**
 * Deletes the images that were cached first. If the member still sees one of them, it loads again,
 * and is then among the last.
 */
export async function keepNewestImages(count: number): Promise<void> {
  const cache = await openCache();
  // The browser's own order isn't reliable: after a restart of the phone, Safari lists new images
  // before old ones.
  const cachedAt = ({ headers }: Request) => Number(headers.get(CACHED_AT));
  const images = (await cache?.keys())?.toSorted((one, other) => cachedAt(one) - cachedAt(other));
  for (const image of images?.slice(0, -count) ?? []) await cache?.delete(image);
}

let newImages = 0;

/** Caches an image until the member logs out, or until there are too many newer ones. */
export async function cacheImage(url: string, file: Blob, seconds: number): Promise<void> {
  // Before the image is stored, because that fails if the storage is full.
  if (newImages % NEW_IMAGES_PER_CLEANUP === 0) keepNewestImages(MAX_IMAGES).catch(() => {}); // the next cleanup tries again
  newImages += 1;
  const headers = {
    'Content-Type': file.type,
    [VALID_UNTIL]: String(Date.now() + seconds * 1_000),
  };
  const request = new Request(url, { headers: { [CACHED_AT]: String(Date.now()) } });
  const cache = await openCache();
  await cache?.delete(url); // otherwise Safari would keep the old request, with its time
  await cache?.put(request, new Response(file, { headers }));
}

export const clearImageCache = async (): Promise<unknown> => globalThis.caches?.delete(NAME);
onSessionEnd(clearImageCache);

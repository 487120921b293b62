import { onSessionEnd } from '#store/session.ts';
import { forgetUses, noteUse } from './imageIndex.ts';
import { deleteImageCache, openImageCache } from './openImageCache.ts';

const VALID_UNTIL = 'valid-until';

interface KeptImage {
  readonly file: Blob;
  readonly isOutdated: boolean;
}

/** Returns the cached image with this URL, if there is one. */
export async function readCachedImage(url: string): Promise<KeptImage | undefined> {
  const kept = await (await openImageCache())?.match(url);
  if (!kept) return undefined;
  const file = await kept.blob();
  noteUse(url, file.size);
  return { file, isOutdated: Number(kept.headers.get(VALID_UNTIL)) < Date.now() };
}

/** Caches an image until the member logs out, or until its space is needed for newer ones. */
export async function cacheImage(url: string, file: Blob, seconds: number): Promise<void> {
  const cache = await openImageCache();
  const headers = {
    'Content-Type': file.type,
    [VALID_UNTIL]: String(Date.now() + seconds * 1_000),
  };
  await cache?.put(url, new Response(file, { headers }));
  if (cache) noteUse(url, file.size);
}

export async function clearImageCache(): Promise<void> {
  await deleteImageCache();
  await forgetUses();
}

onSessionEnd(clearImageCache);

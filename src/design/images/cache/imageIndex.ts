import { openKeyValueStore } from '#host/database.ts';
import { withLock } from '#host/locks.ts';
import { openImageCache } from './openImageCache.ts';

const MAX_BYTES = 100_000_000;
const UPDATE_DELAY_MS = 5_000;

interface ImageUse {
  readonly bytes: number;
  /** Time of the last use, in milliseconds since 1970. */
  readonly usedAt: number;
}

const database = openKeyValueStore('image-index');

/** The last use of each cached image, by its URL. Empty until it is read from the database. */
const index = new Map<string, ImageUse>();

/** Sizes in bytes of the images that were used since the last update, by their URL. */
const justUsed = new Map<string, number>();

/** Runs one change after the other. If one fails, the next start corrects the index. */
const changeIndex = (change: () => Promise<void>): Promise<void> =>
  withLock('image index', change).catch(() => {});

/**
 * Reads the index, and compares it with the cache. Tabs may have closed before they recorded their
 * images, and browsers delete images when the storage is full.
 */
async function readIndex(cache: Cache): Promise<void> {
  const saved = (await database.read()) as Map<string, ImageUse>;
  for (const { url } of await cache.keys()) {
    let use = saved.get(url);
    if (!use) {
      const file = await (await cache.match(url))?.blob();
      use = { bytes: file?.size ?? 0, usedAt: Date.now() };
      await database.mark(url, use);
    }
    index.set(url, use);
    saved.delete(url);
  }
  await database.write(new Map(Array.from(saved.keys(), (url) => [url, undefined])));
}

/**
 * Deletes the images that weren't used for the longest time, until the others fit into the limit.
 * Returns the URLs of the deleted images.
 */
async function makeRoom(cache: Cache): Promise<readonly string[]> {
  let bytes = 0;
  const dropped = [...index]
    .toSorted(([, one], [, other]) => other.usedAt - one.usedAt)
    .filter(([, use]) => (bytes += use.bytes) > MAX_BYTES)
    .map(([url]) => url);
  for (const url of dropped) {
    index.delete(url);
    await cache.delete(url);
  }
  return dropped;
}

async function updateIndex(): Promise<void> {
  const used = new Map(justUsed);
  justUsed.clear();
  if (used.size === 0) return; // the member has logged out
  const cache = (await openImageCache())!;
  if (index.size === 0) await readIndex(cache);
  const usedAt = Date.now();
  for (const [url, bytes] of used) index.set(url, { bytes, usedAt });
  const changed = [...used.keys(), ...(await makeRoom(cache))];
  await database.write(new Map(changed.map((url) => [url, index.get(url)])));
}

/**
 * Records that an image was used. The uses are written together after five seconds, because all
 * images of a page load at the same time.
 */
export function noteUse(url: string, bytes: number): void {
  if (justUsed.size === 0) setTimeout(() => changeIndex(updateIndex), UPDATE_DELAY_MS);
  justUsed.set(url, bytes);
}

export async function forgetUses(): Promise<void> {
  justUsed.clear();
  await changeIndex(async () => {
    index.clear();
    await database.clear();
  });
}

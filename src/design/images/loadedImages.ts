import { hasNetworkConnection } from '#host/connectivity.ts';
import { sleepUntilOnline } from '#host/sleepUntilOnline.ts';
import { onSessionEnd } from '#store/session.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { loadCachedImage, NoImageError } from './cachedImages.ts';
import type { ImageSpec } from './imageSpec.ts';
import { assetImageUrl } from './imageSpec.ts';

/** An image that is loading or ready to be shown. */
interface LoadedImage {
  readonly assetId: string;
  /** URL of the image on the server. */
  readonly url: string;
  /**
   * Resolves with the image, which has a `blob:` URL as its `src`. Rejects with a `NoImageError` if
   * there is no image, or with another error if the load was canceled.
   */
  readonly loading: Promise<HTMLImageElement>;
  readonly stop: AbortController;
  /** The loaded image. Undefined until then. */
  image?: HTMLImageElement;
  users: number;
  dropping?: ReturnType<typeof setTimeout>;
}

/**
 * Number of unused images that stay in memory, so that a page shows them immediately when it opens
 * again.
 */
const MAX_SPARE = 40;
const SPARE_TIME_MS = 30_000;

const FIRST_PAUSE_MS = 1_000;
const MAX_PAUSE_MS = 60_000;

const log = namedLogger('ImagePagePreloader');

/** Images by their URL on the server, the last used one at the end. */
const entries = new Map<string, LoadedImage>();

async function loadWithRepeats(spec: ImageSpec, signal: AbortSignal): Promise<HTMLImageElement> {
  for (let pause = FIRST_PAUSE_MS; ; pause = Math.min(2 * pause, MAX_PAUSE_MS))
    try {
      return await loadCachedImage(spec, signal);
    } catch (error) {
      signal.throwIfAborted();
      const isFinal = error instanceof NoImageError && error.reason !== 'busy';
      if (isFinal && hasNetworkConnection()) throw error;
      log.info('An IO error on image preloading', error);
      await sleepUntilOnline(pause, signal);
    }
}

function drop(entry: LoadedImage): void {
  entry.stop.abort();
  clearTimeout(entry.dropping);
  if (entries.get(entry.url) === entry) entries.delete(entry.url);
  if (entry.image) URL.revokeObjectURL(entry.image.src);
}

function load(url: string, spec: ImageSpec): LoadedImage {
  const stop = new AbortController();
  const loading = loadWithRepeats(spec, stop.signal);
  const entry: LoadedImage = { url, assetId: spec.assetId, loading, stop, users: 0 };
  loading.then(
    (image) => {
      entry.image = image;
      if (stop.signal.aborted) drop(entry);
    },
    () => drop(entry),
  );
  return entry;
}

/**
 * Returns a loaded image. If the requested size hasn't loaded yet, returns another size of the same
 * image.
 */
export function cachedImage(assetId: string, spec?: ImageSpec): LoadedImage | undefined {
  const exact = spec && entries.get(assetImageUrl(spec));
  if (exact?.image) return exact;
  return [...entries.values()].findLast((one) => one.assetId === assetId && one.image);
}

/**
 * Starts to use an image, and loads it if necessary. The caller must call `releaseImage`
 * afterwards.
 */
export function acquireImage(spec: ImageSpec): LoadedImage {
  const url = assetImageUrl(spec);
  const entry = entries.get(url) ?? load(url, spec);
  clearTimeout(entry.dropping);
  entries.delete(url);
  entries.set(url, entry);
  entry.users += 1;
  return entry;
}

export function releaseImage(entry: LoadedImage): void {
  entry.users -= 1;
  if (entry.users > 0) return;
  // Cancel an unfinished download, unless another component takes the image immediately.
  entry.dropping = setTimeout(() => drop(entry), entry.image ? SPARE_TIME_MS : 0);
  const spare = [...entries.values()].filter(({ users }) => users === 0);
  for (const one of spare.slice(0, -MAX_SPARE)) drop(one);
}

onSessionEnd(() => {
  for (const entry of entries.values()) drop(entry);
});

import { backgroundWorker } from '#host/backgroundWorker.ts';
import type { ImageUse, tasks } from './imageIndex.worker.ts';

const A_MOMENT = 5_000;

/**
 * A worker with a database of the cached images, which deletes the oldest ones when they take too
 * much space.
 */
const index = backgroundWorker<typeof tasks>(
  () => new Worker(new URL('./imageIndex.worker.ts', import.meta.url), { type: 'module' }),
  // The database only works in a worker. Without it, images are cached without a limit.
  async () => ({ noteUses: async () => {}, forgetUses: async () => {} }),
);

let uses = new Map<string, ImageUse>();

function tellIndex(): void {
  const noted = [...uses.values()];
  uses = new Map();
  index.call('noteUses', noted).catch(() => {}); // the next call adds the images that are missing in the database
}

/**
 * Records that an image was used. The uses are written together after five seconds, because all
 * images of a page load at the same time.
 */
export function noteUse(url: string, bytes: number): void {
  if (uses.size === 0) setTimeout(tellIndex, A_MOMENT);
  uses.set(url, { url, bytes, usedAt: Date.now() });
}

export async function forgetUses(): Promise<void> {
  uses.clear();
  await index.call('forgetUses', undefined).catch(() => {});
}

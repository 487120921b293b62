import { backgroundWorker } from '#host/backgroundWorker.ts';
import type { ImageUse, tasks } from './imageIndex.worker.ts';

const A_MOMENT = 5_000;

/** Has the pictures' sizes and last uses, and makes room when they become too many. */
const index = backgroundWorker<typeof tasks>(
  () => new Worker(new URL('./imageIndex.worker.ts', import.meta.url), { type: 'module' }),
  // Only a thread of its own can have the database. Pictures show without it.
  async () => ({ noteUses: async () => {}, forgetUses: async () => {} }),
);

let uses = new Map<string, ImageUse>();

function tellIndex(): void {
  const noted = [...uses.values()];
  uses = new Map();
  index.call('noteUses', noted).catch(() => {}); // the next one finds what it has missed
}

/** Waits a while, since the pictures of a page come together, and the page comes first. */
export function noteUse(url: string, bytes: number): void {
  if (uses.size === 0) setTimeout(tellIndex, A_MOMENT);
  uses.set(url, { url, bytes, usedAt: Date.now() });
}

export async function forgetUses(): Promise<void> {
  uses.clear();
  await index.call('forgetUses', undefined).catch(() => {});
}

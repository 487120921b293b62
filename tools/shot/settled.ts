import { setTimeout } from 'node:timers/promises';
import type { Page, Request } from 'playwright';

const QUIET_MS = 250;

/** What the page itself still waits for; runs there. */
async function unrestInPage(): Promise<string | undefined> {
  await document.fonts.ready;
  if (document.querySelector('progress:not([inert] *)')) return 'a spinner';
  const isEnding = (one: Animation) => one.effect?.getComputedTiming().endTime !== Infinity;
  const moving = document
    .getAnimations()
    .find((one) => one.playState === 'running' && isEnding(one));
  return moving && 'an animation';
}

/**
 * Follows a page from its beginning. The function that it gives waits until nothing loads or moves any
 * more, and tells what still did when it gave up.
 */
export function followLoading(page: Page): () => Promise<string | undefined> {
  const open = new Set<Request>();
  page.on('request', (request) => open.add(request));
  page.on('requestfinished', (request) => open.delete(request));
  page.on('requestfailed', (request) => open.delete(request));

  let patience = 20_000;
  return async () => {
    const begun = performance.now();
    for (let quietSince = begun; ; await setTimeout(50)) {
      const [request] = open;
      const unrest = request ? new URL(request.url()).pathname : await page.evaluate(unrestInPage);
      const now = performance.now();
      if (unrest !== undefined) quietSince = now;
      if (now - quietSince > QUIET_MS) return undefined;
      if (now - begun < patience) continue;
      patience = 1_000; // what has not come will not come the next time
      return unrest;
    }
  };
}

import { setTimeout } from 'node:timers/promises';
import type { Page, Request } from 'playwright';

/** Not a time: a busy computer would let it pass before the page has done anything. */
const CALM_LOOKS = 6;

/** What the page itself still waits for; runs there. Short movements are brought to their end. */
async function unrestInPage(): Promise<string | undefined> {
  await document.fonts.ready;
  const moving = document
    .getAnimations()
    .filter(
      ({ playState, effect }) =>
        playState === 'running' && Number(effect?.getComputedTiming().endTime) < 1_000,
    );
  for (const one of moving) one.finish();
  if (moving.length > 0) return 'an animation';
  return document.querySelector('progress:not([value], [inert] *)') ? 'a spinner' : undefined;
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
  // The answer to a report is never read, and so never finished.
  page.on('response', (answer) => {
    if (answer.request().method() === 'POST') open.delete(answer.request());
  });

  let patience = 20_000;
  return async () => {
    const begun = performance.now();
    for (let calm = 0; ; await setTimeout(30)) {
      const [request] = open;
      const unrest = request ? new URL(request.url()).pathname : await page.evaluate(unrestInPage);
      calm = unrest === undefined ? calm + 1 : 0;
      if (calm === CALM_LOOKS) return undefined;
      if (performance.now() - begun < patience) continue;
      patience = 1_000; // what has not come will not come the next time
      return unrest;
    }
  };
}

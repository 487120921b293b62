import { setTimeout } from 'node:timers/promises';
import type { Page, Request } from 'playwright';

/**
 * Number of consecutive idle checks. A fixed time could pass before a busy computer has rendered
 * the page.
 */
const IDLE_CHECKS = 6;

/** Returns what the page is still waiting for. Runs in the page, and finishes short animations. */
async function busyReason(): Promise<string | undefined> {
  await document.fonts.ready;
  const moving = document
    .getAnimations()
    .filter(
      ({ playState, effect }) =>
        playState === 'running' && Number(effect?.getComputedTiming().endTime) < 1_000,
    );
  for (const one of moving) one.finish();
  if (moving.length > 0) return 'an animation';
  return document.querySelector('progress:not([value], [inert] *, [aria-busy=false] *)')
    ? 'a spinner'
    : undefined;
}

/**
 * Tracks the requests of a page. The returned function waits until nothing loads or moves any more.
 * After a timeout, it returns what was still in progress.
 */
export function followLoading(page: Page): () => Promise<string | undefined> {
  const open = new Set<Request>();
  page.on('request', (request) => open.add(request));
  page.on('requestfinished', (request) => open.delete(request));
  page.on('requestfailed', (request) => open.delete(request));
  // The app doesn't read the responses to its reports, so these requests never finish.
  page.on('response', (response) => {
    if (response.request().method() === 'POST') open.delete(response.request());
  });

  let timeout = 20_000;
  return async () => {
    const startedAt = performance.now();
    for (let idleChecks = 0; ; await setTimeout(30)) {
      const [request] = open;
      const pending = request ? new URL(request.url()).pathname : await page.evaluate(busyReason);
      idleChecks = pending === undefined ? idleChecks + 1 : 0;
      if (idleChecks === IDLE_CHECKS) return undefined;
      if (performance.now() - startedAt < timeout) continue;
      timeout = 1_000; // don't wait as long for the same request again
      return pending;
    }
  };
}

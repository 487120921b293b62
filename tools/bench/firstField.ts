import { gzipSync } from 'node:zlib';
import type { Page, Response } from 'playwright';
import type { Measure } from './measure.ts';
import type { OpenPhone } from './phone.ts';

/**
 * Returns the time until the page shows its first enabled field, and the files that it has loaded
 * until then.
 */
export const waitForField = (page: Page) =>
  page.evaluate(async () => {
    // Use an observer instead of waiting for a frame: 16 ms would be a quarter of the result.
    const time = await new Promise<number>((resolve) => {
      const look = () => document.querySelector('input:enabled') && resolve(performance.now());
      new MutationObserver(look).observe(document, { childList: true, subtree: true });
      look();
    });
    return { time, loaded: performance.getEntriesByType('resource').map(({ name }) => name) };
  });

/**
 * Returns the time until a new visitor sees the first field, and the compressed size of the scripts
 * until then.
 */
export async function visitFirstField(openPhone: OpenPhone, url: string) {
  const page = await openPhone();
  const responses = new Map<string, Response>();
  page.on('response', (response) => responses.set(response.url(), response));
  await page.goto(url, { waitUntil: 'commit' });
  const { time, loaded } = await waitForField(page);
  let bytes = 0;
  for (const script of loaded.filter((name) => name.endsWith('.js')))
    bytes += gzipSync(await responses.get(script)!.body()).length;
  await page.context().close();
  return { time, bytes };
}

/** Compares the time until the sign-in form appears with a blank page. */
export const measureSignInForm: Measure = async (openPhone, { app, blank }) => {
  const { time: blankTime } = await visitFirstField(openPhone, `${blank}/blank.html`);
  const { time, bytes } = await visitFirstField(openPhone, `${app}/login-splash/login`);
  return { time: time / blankTime, scripts: bytes / 1_024 };
};

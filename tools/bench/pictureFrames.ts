/*
 * Reports the longest frame while swipes scroll a list from top to bottom, once the page has set
 * `window.figures`.
 */
import { longestScrollFrame } from './frames.ts';
import type { Measure } from './measure.ts';
import { scrollBy } from './phone.ts';

const STEP = 4_500;

/** Swipes quickly through a list of 1,000 images. */
export const measurePictureFrames: Measure = async (openPhone, { pages }) => {
  const page = await openPhone();
  await page.goto(`${pages}/pictures.html#still`);
  await page.waitForFunction(() => window.figures);
  const client = await page.context().newCDPSession(page);
  const leftBelow = () =>
    page.evaluate(() => {
      const { scrollHeight, clientHeight, scrollTop } = document.getElementById('root')!;
      return scrollHeight - clientHeight - scrollTop;
    });
  const frame = await longestScrollFrame(page, async () => {
    // The browser rounds both heights but can report a fractional `scrollTop`, so the remainder
    // may never be exactly 0.
    while ((await leftBelow()) > 1) await scrollBy(client, { yDistance: -STEP });
  });
  return { frame };
};

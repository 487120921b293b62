import { openWithFinger } from './finger.ts';
import { longestFrame } from './frames.ts';
import type { Measure } from './measure.ts';

/**
 * Drags a movement of a long workout to the bottom edge, where the page scrolls automatically, and
 * drops it there.
 */
export const measureDraftFrames: Measure = async (openPhone, { pages }) => {
  const { page, move, lift } = await openWithFinger(openPhone, `${pages}/draft.html`);
  const dragOnce = async () => {
    await page.evaluate(() => scrollTo(0, 0));
    const handle = page.locator('[data-handle]:not([data-block] > *)').nth(1);
    const { x: left, y: top, width, height } = (await handle.boundingBox())!;
    const x = left + width / 2;
    const frame = await longestFrame(page, async () => {
      await move({ x, y: top + height / 2 }, { x, y: 680 });
      await page.waitForTimeout(1_000);
    });
    return { frame, drop: await longestFrame(page, lift) };
  };
  await dragOnce(); // warm up the JavaScript engine
  return dragOnce();
};

import { openWithFinger } from './finger.ts';
import { longestFrame } from './frames.ts';
import type { Measure } from './measure.ts';

/**
 * Drags a movement of a long workout to the bottom edge, where the page scrolls automatically, and
 * drops it there.
 */
export const measureDraftFrames: Measure = async (openPhone, { pages }) => {
  const { page, drag } = await openWithFinger(openPhone, `${pages}/draft.html`);
  const findHandle = async () => {
    await page.evaluate(() => scrollTo(0, 0));
    const handle = page.locator('[data-handle]:not([data-block] > *)').nth(1);
    const { x, y, width, height } = (await handle.boundingBox())!;
    return { x: x + width / 2, y: y + height / 2 };
  };
  const dragDown = async () => {
    const handle = await findHandle();
    return () => drag(handle, { x: handle.x, y: 680 }, 1_000);
  };
  await (
    await dragDown()
  )(); // warm up the JavaScript engine
  return { frame: await longestFrame(page, await dragDown()) };
};

import type { Browser } from 'playwright';
import { longestFrame, openOnSlowPhone } from './slowPhone.ts';

/** Drags a movement of a long workout down to the edge, where the page scrolls along, and drops it there. */
export async function longestDraftFrame(browser: Browser, address: string): Promise<number> {
  const { page, drag, close } = await openOnSlowPhone(browser, address);
  const dragFirst = async () => {
    const handle = page.locator('[data-handle]:not([data-block] > *)').nth(1);
    await handle.scrollIntoViewIfNeeded();
    const { x, y, width, height } = (await handle.boundingBox())!;
    return drag({ x: x + width / 2, y: y + height / 2 }, { x: x + width / 2, y: 680 }, 1_000);
  };
  await (
    await dragFirst()
  )(); // the engine gets to know the code
  await page.evaluate(() => scrollTo(0, 0));
  const frame = await longestFrame(page, await dragFirst());
  await close();
  return frame;
}

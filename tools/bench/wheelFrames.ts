import type { Browser } from 'playwright';
import { longestFrame, openOnSlowPhone } from './slowPhone.ts';

/** Flings each wheel of a form, and gives the longest frame. */
export async function longestWheelFrame(browser: Browser, address: string): Promise<number> {
  const { page, draw, close } = await openOnSlowPhone(browser, address);
  let longest = 0;
  for (const wheel of await page.getByTestId(/-measurement-selector$/).all()) {
    const { y, height } = (await wheel.boundingBox())!;
    await draw(y + height / 2, 300, 60)(); // the engine gets to know the code
    longest = Math.max(longest, await longestFrame(page, draw(y + height / 2, 60, 300)));
  }
  await close();
  return longest;
}

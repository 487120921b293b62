import type { Browser } from 'playwright';
import { signIn } from './signIn.ts';
import { longestFrame } from './slowPhone.ts';

/** The longest frame while the story of a year plays to its end, on a page at a quarter of its speed. */
export async function longestStoryFrame(browser: Browser, app: string): Promise<number> {
  const context = await browser.newContext({
    viewport: { width: 375, height: 700 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
  });
  const page = await context.newPage();
  const shows = (name: string) =>
    page
      .locator(`section[aria-label="Year In Review ${name}"]:not([inert])`)
      .waitFor({ timeout: 0 });
  await signIn(page, app);
  await page.goto(`${app}/app/year-in-review`);
  await shows('Volume'); // all has come by now
  await page.keyboard.press('ArrowLeft');
  const client = await context.newCDPSession(page);
  await client.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const frame = await longestFrame(page, async () => {
    await shows('Conclusion');
    await page.waitForTimeout(2_000);
  });
  await context.close();
  return frame;
}

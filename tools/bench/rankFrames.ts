import type { Browser } from 'playwright';
import { signIn } from './signIn.ts';
import { longestFrame } from './slowPhone.ts';

const ROW = 64;

/** The longest frame while a finger goes through 500 ranks, which come as it does, at a quarter of the speed. */
export async function longestRankFrame(browser: Browser, app: string): Promise<number> {
  const context = await browser.newContext({
    viewport: { width: 375, height: 700 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
  });
  const page = await context.newPage();
  await signIn(page, app);
  await page.goto(`${app}/app/leaderboard`);
  await page.getByLabel('Scroll to the top of the leaderboard').click();
  await page.waitForLoadState('networkidle');
  const client = await context.newCDPSession(page);
  await client.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const frame = await longestFrame(page, async () => {
    for (let step = 0; step < 10; step++)
      await client.send('Input.synthesizeScrollGesture', {
        x: 180,
        y: 500,
        yDistance: -50 * ROW,
        speed: 3_000,
        gestureSourceType: 'mouse', // an emulated finger scrolls nothing but the page itself
      });
  });
  const last = await page.locator('[data-member]').count();
  if (last < 450) throw new Error(`Only ${last} ranks went by`);
  await context.close();
  return frame;
}

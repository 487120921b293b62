/*
 * Reports the longest frame while a signed-in member swipes down the leaderboard, with `slowDown`
 * applied only after the first load.
 */
import { longestScrollFrame } from './frames.ts';
import { slowDown } from './machine.ts';
import type { Measure } from './measure.ts';
import { scrollBy, signIn } from './phone.ts';

const RANKS = 450;
const ROW = 64;

/** Scrolls through 450 ranks of a leaderboard while they load. */
export const measureRankFrames: Measure = async (openPhone, { app }) => {
  const page = await openPhone();
  await signIn(page, app);
  await page.goto(`${app}/app/leaderboard`);
  await page.getByLabel('Scroll to the top of the leaderboard').click();
  await page.waitForLoadState('networkidle');
  const client = await slowDown(page);
  const frame = await longestScrollFrame(page, async () => {
    // The loop ends only when 450 rows are in the document at once. Each swipe asks for 50 * 64 =
    // 3,200 pixels.
    while ((await page.locator('[data-member]').count()) < RANKS)
      await scrollBy(client, { yDistance: -50 * ROW });
  });
  return { frame };
};

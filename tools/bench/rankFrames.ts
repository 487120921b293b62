import type { Measure } from './measure.ts';
import { longestFrame, scrollBy, signIn, slowDown } from './phone.ts';

const ROW = 64;

/** Goes through 500 ranks of a leaderboard, which come meanwhile. */
export const measureRankFrames: Measure = async (openPhone, { app }) => {
  const page = await openPhone();
  await signIn(page, app);
  await page.goto(`${app}/app/leaderboard`);
  await page.getByLabel('Scroll to the top of the leaderboard').click();
  await page.waitForLoadState('networkidle');
  const client = await slowDown(page);
  const frame = await longestFrame(page, async () => {
    for (let step = 0; step < 10; step++) await scrollBy(client, -50 * ROW);
  });
  const last = await page.locator('[data-member]').count();
  if (last < 450) throw new Error(`Only ${last} ranks went by`);
  return { frame };
};

/*
 * Reports the longest frame while the year in review plays from `Volume` to two seconds after
 * `Conclusion`.
 */
import { longestShownFrame } from './frames.ts';
import { slowDown } from './machine.ts';
import type { Measure } from './measure.ts';
import { signIn } from './phone.ts';

/** Plays the year in review to its end. */
export const measureStoryFrames: Measure = async (openPhone, { app }) => {
  const page = await openPhone();
  // A timeout of 0 means no limit, as playing may outlast the default. Sections that are `inert`
  // don't count as shown.
  const shows = (name: string) =>
    page
      .locator(`section[aria-label="Year In Review ${name}"]:not([inert])`)
      .waitFor({ timeout: 0 });
  await signIn(page, app);
  await page.goto(`${app}/app/year-in-review`);
  await shows('Volume'); // all images have loaded
  await page.keyboard.press('ArrowLeft');
  await slowDown(page);
  const frame = await longestShownFrame(page, async () => {
    await shows('Conclusion');
    await page.waitForTimeout(2_000);
  });
  return { frame };
};

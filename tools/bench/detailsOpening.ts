import type { Page } from 'playwright';
import { longestScrollFrame } from './frames.ts';
import { slowDown } from './machine.ts';
import type { Measure } from './measure.ts';
import { busyTime, scrollBy, signIn } from './phone.ts';

const TAPS = 8;

/** Taps the last recommended workout, and waits until its page shows the duration. */
const openLastCard = (page: Page) =>
  page.evaluate(async () => {
    const pages = document.querySelectorAll('main').length;
    const cards = [...document.querySelectorAll<HTMLElement>('main section li button')];
    cards.at(-1)!.click();
    const isDrawn = () => {
      const all = [...document.querySelectorAll('main')];
      return all.length > pages && /\d+ Min/.test(all.at(-1)!.textContent);
    };
    while (!isDrawn()) await new Promise(requestAnimationFrame);
    // Resolves right after the browser has painted, before React renders the lower part of the
    // page.
    await scheduler.postTask(() => {}, { priority: 'user-blocking' });
  });

/** Opens a workout that is already loaded, and swipes through the workouts of a program. */
export const measureDetailsOpening: Measure = async (openPhone, { app }) => {
  const page = await openPhone();
  await signIn(page, app);
  await page.goto(`${app}/app/workout-details/push-day`);
  await page.getByText('You May Also Like').waitFor();
  await page.waitForLoadState('networkidle');
  const taps: number[] = [];
  for (let tap = 0; tap < TAPS; tap++) {
    taps.push(await busyTime(page, () => openLastCard(page)));
    await page.waitForTimeout(1_500);
    await page.goBack();
    await page.waitForTimeout(1_000);
  }

  await page.goto(`${app}/app/details-workouts/push-pull-legs/0`);
  await page.getByText('Block 1').first().waitFor();
  await page.waitForLoadState('networkidle');
  const client = await slowDown(page);
  const { width } = page.viewportSize()!;
  const frame = await longestScrollFrame(page, async () => {
    for (let swipe = 1; swipe <= 8; swipe++) {
      await scrollBy(client, { xDistance: -width });
      await page.waitForTimeout(600);
    }
  });
  if (!(await page.getByText('Workout 9').first().isVisible()))
    throw new Error('The swipes did not reach workout 9');
  // React sometimes renders the lower part before the CPU time is read. The shortest time is without
  // it.
  return { tap: Math.min(...taps), frame };
};

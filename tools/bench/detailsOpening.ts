import type { Page } from 'playwright';
import { longestScrollFrame } from './frames.ts';
import type { Measure } from './measure.ts';
import { scrollBy, setSlowness, signIn, slowDown } from './phone.ts';

/** Taps the last recommended workout, and waits until its page tells what it is. */
const openLastCard = (page: Page) =>
  page.evaluate(async () => {
    const pages = document.querySelectorAll('main').length;
    const cards = [...document.querySelectorAll<HTMLElement>('main section li button')];
    const begun = performance.now();
    cards.at(-1)!.click();
    const isDrawn = () => {
      const all = [...document.querySelectorAll('main')];
      return all.length > pages && /\d+ Min/.test(all.at(-1)!.textContent);
    };
    while (!isDrawn()) await new Promise(requestAnimationFrame);
    return performance.now() - begun;
  });

/** Opens a workout that is known, and swipes from workout to workout of a program. */
export const measureDetailsOpening: Measure = async (openPhone, { app }) => {
  const page = await openPhone();
  await signIn(page, app);
  await page.goto(`${app}/app/workout-details/push-day`);
  await page.getByText('You May Also Like').waitFor();
  await page.waitForLoadState('networkidle');
  await openLastCard(page);
  await page.waitForTimeout(1_000);
  await page.goBack();
  await page.waitForTimeout(1_000);
  const client = await slowDown(page);
  const time = await openLastCard(page);

  await setSlowness(client, 1);
  await page.goto(`${app}/app/details-workouts/push-pull-legs/0`);
  await page.getByText('Block 1').first().waitFor();
  await page.waitForLoadState('networkidle');
  await setSlowness(client, 4);
  const { width } = page.viewportSize()!;
  const frame = await longestScrollFrame(page, async () => {
    for (let swipe = 1; swipe <= 8; swipe++) {
      await scrollBy(client, { xDistance: -width });
      await page.waitForTimeout(600);
    }
  });
  if (!(await page.getByText('Workout 9').first().isVisible()))
    throw new Error('Nobody has swiped');
  return { time, frame };
};

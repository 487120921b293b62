import type { Page } from 'playwright';
import { visitFirstField } from './firstField.ts';
import { longestFrame } from './frames.ts';
import { slowDown } from './machine.ts';
import type { Measure } from './measure.ts';
import { median } from './median.ts';
import { signIn } from './phone.ts';

const VISITS = 31;

/** Returns the time from the start of the app until the home tab is visible. */
export const waitForHome = (page: Page): Promise<number> =>
  page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const look = () =>
          document.querySelector('[aria-current=date]') && resolve(performance.now());
        new MutationObserver(look).observe(document, { childList: true, subtree: true });
        look();
      }),
  );

/** Opens the home tab many times, compared with a blank page, and scrolls through it. */
export const measureHomeDrawing: Measure = async (openPhone, { app, blank }) => {
  const page = await openPhone();
  await signIn(page, app);
  await page.waitForTimeout(5_000); // wait until the state is saved

  const ratios: number[] = [];
  for (let visit = 0; visit < VISITS; visit++) {
    const { time: blankTime } = await visitFirstField(openPhone, `${blank}/blank.html`);
    await page.goto(`${app}/app`, { waitUntil: 'commit' });
    ratios.push((await waitForHome(page)) / blankTime);
  }

  await page.waitForLoadState('networkidle');
  const client = await slowDown(page);
  const scroll = (yDistance: number) =>
    client.send('Input.synthesizeScrollGesture', { x: 180, y: 400, yDistance, speed: 1_600 });
  await scroll(-3_000); // load the images, and warm up the JavaScript engine
  await scroll(3_000);
  return { time: median(ratios), frame: await longestFrame(page, () => scroll(-3_000)) };
};

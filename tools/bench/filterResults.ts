/*
 * Times how soon filtered workouts appear after their response, then how smoothly the complete
 * list scrolls. Mocked endpoints make the amount of data the same in each run, and they have to be
 * in place before the sign-in loads the app. The delay is taken at full CPU speed; the CPU is
 * slowed down only once all results are in the list.
 */
import type { Page } from 'playwright';
import { UNREACHABLE_SELECTOR } from '#design/focus/returnFocus.ts';
import { longestScrollFrame } from './frames.ts';
import { slowDown } from './machine.ts';
import type { Measure } from './measure.ts';
import { scrollBy, signIn } from './phone.ts';

const ALL = 1_000;

/** Mocks the workout endpoints, so that every search returns 1,000 workouts. */
async function answerWithMany(page: Page): Promise<void> {
  await page.route(/\/(program-)?workout-tiles\?/, async (route) => {
    const query = new URL(route.request().url()).searchParams;
    const [offset, limit] = [Number(query.get('offset')), Number(query.get('limit'))];
    // The last page is cut at the total: offset 980 with limit 50 gives 20 tiles, and offset 1,000
    // gives none.
    const tiles = Array.from({ length: Math.min(limit, ALL - offset) }, (_, index) => ({
      type: 'WORKOUT',
      workoutId: `workout-${offset + index}`,
      title: `Workout ${offset + index}`,
      assetId: `workout-${offset + index}`,
      duration: 1_800,
      level: 'BEGINNER',
      targetArea: 'UPPER BODY',
    }));
    const headers = { 'pg-offset': String(offset), 'pg-total': String(ALL) };
    await route.fulfill({ json: tiles, headers });
  });
}

/**
 * Measures the time from the response to the filtered workouts, and scrolls through all of them.
 */
export const measureFilterResults: Measure = async (openPhone, { app }) => {
  const page = await openPhone({ serviceWorkers: 'block' }); // requests through a service worker can't be mocked
  await answerWithMany(page);
  await signIn(page, app);
  // A full buffer drops new entries, and the request sent by the filter could then be missing from
  // the calculation below.
  await page.evaluate(() => performance.setResourceTimingBufferSize(5_000));
  const tap = (name: string) =>
    page
      .getByText(name, { exact: true })
      .and(page.locator(`:not(:is(${UNREACHABLE_SELECTOR}) *)`))
      .first()
      .click();
  for (const name of ['Explore', 'Workouts', 'Filter', 'Level']) await tap(name);
  await page.waitForLoadState('networkidle');
  // Deliberately not awaited: the observer has to be watching before the tap that changes the
  // list.
  const shown = page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const look = () => {
          if (document.querySelector('[data-testid="e2e:workout-0-tile"]'))
            requestAnimationFrame(() => resolve(performance.now()));
        };
        new MutationObserver(look).observe(document, { childList: true, subtree: true });
      }),
  );
  await tap('Beginner');
  const answered = shown.then((time) =>
    page.evaluate((end) => {
      const calls = performance
        .getEntriesByType('resource')
        .filter(({ name }) => name.includes('workout-tiles?')) as PerformanceResourceTiming[];
      // The latest response counts. If two end at 5,200 and 5,350 ms and the tile shows at 5,390
      // ms, the delay is 40 ms.
      return end - Math.max(...calls.map(({ responseEnd }) => responseEnd));
    }, time),
  );
  const delay = await answered;
  await tap('Show Results');

  const scroller = page.locator('#tab-explore main');
  await page.waitForTimeout(500);
  // Loads the remaining pages by scrolling to the end repeatedly, so that loading doesn't fall
  // into the measured scroll.
  while ((await scroller.locator('li').count()) < ALL) {
    await scroller.evaluate((element) => element.scrollTo({ top: element.scrollHeight }));
    await page.waitForTimeout(50);
  }
  const client = await slowDown(page);
  await page.waitForTimeout(1_000);
  const frame = await longestScrollFrame(page, async () => {
    for (let step = 0; step < 5; step++) await scrollBy(client, { yDistance: 3_000 });
  });
  return { delay, frame };
};

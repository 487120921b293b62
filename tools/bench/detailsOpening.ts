import type { Browser, Page } from 'playwright';
import { signIn } from './signIn.ts';
import { longestFrame } from './slowPhone.ts';

export interface DetailsOpening {
  /** From the tap on a card to the drawn page of a workout that is known, in milliseconds. */
  readonly time: number;
  /** The longest frame while a finger leads from workout to workout of a program. */
  readonly frame: number;
}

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

/** Opens workouts on a phone that is four times slower than this machine. */
export async function measureDetailsOpening(
  browser: Browser,
  app: string,
): Promise<DetailsOpening> {
  const context = await browser.newContext({
    viewport: { width: 375, height: 700 },
    isMobile: true,
    hasTouch: true,
  });
  const page = await context.newPage();
  await signIn(page, app);
  await page.goto(`${app}/app/workout-details/push-day`);
  await page.getByText('You May Also Like').waitFor();
  await page.waitForLoadState('networkidle');
  await openLastCard(page);
  await page.waitForTimeout(1_000);
  await page.goBack();
  await page.waitForTimeout(1_000);
  const client = await context.newCDPSession(page);
  await client.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const time = await openLastCard(page);

  await client.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await page.goto(`${app}/app/details-workouts/push-pull-legs/0`);
  await page.getByText('Block 1').first().waitFor();
  await page.waitForLoadState('networkidle');
  await client.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const pager = page.locator('main ul').first();
  const frame = await longestFrame(page, async () => {
    for (let at = 1; at <= 8; at++) {
      await pager.evaluate(
        (row, index) => row.scrollTo({ left: index * row.clientWidth, behavior: 'smooth' }),
        at,
      );
      await page.waitForTimeout(600);
    }
  });
  await context.close();
  return { time, frame };
}

import type { Browser } from 'playwright';
import { longestFrame } from './slowPhone.ts';

interface HomeDrawing {
  /** From the start of each visit to the home tab as it was left, in milliseconds. */
  readonly times: readonly number[];
  /** The longest frame while a finger scrolls through the tab, on a page at a quarter of its speed. */
  readonly frame: number;
}

/** Signs in, and comes back to the home tab again and again. */
export async function measureHomeDrawing(
  browser: Browser,
  app: string,
  visits: number,
): Promise<HomeDrawing> {
  const context = await browser.newContext({
    viewport: { width: 375, height: 700 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
  });
  const page = await context.newPage();
  await page.goto(`${app}/login-splash/login`);
  await page.getByLabel('Email').fill('active-member@wexal.test');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByLabel('Password', { exact: true }).fill('wexal-sample');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByTestId('StrengthScoreTile').waitFor();
  await page.waitForTimeout(5_000); // all has come, and is saved

  const times: number[] = [];
  for (let visit = 0; visit < visits; visit++) {
    await page.goto(`${app}/app`, { waitUntil: 'commit' });
    times.push(
      await page.evaluate(
        () =>
          new Promise<number>((resolve) => {
            const look = () =>
              document.querySelector('[aria-current=date]') && resolve(performance.now());
            new MutationObserver(look).observe(document, { childList: true, subtree: true });
            look();
          }),
      ),
    );
  }

  await page.waitForLoadState('networkidle');
  const client = await context.newCDPSession(page);
  await client.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const scroll = (yDistance: number) => () =>
    client.send('Input.synthesizeScrollGesture', { x: 180, y: 400, yDistance, speed: 1_600 });
  await scroll(-3_000)(); // the pictures come, and the engine gets to know the code
  await scroll(3_000)();
  const frame = await longestFrame(page, async () => {
    await scroll(-3_000)();
  });
  await context.close();
  return { times, frame };
}

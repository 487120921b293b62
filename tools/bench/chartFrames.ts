import type { Browser, Page } from 'playwright';

/** The longest time between two frames while something moves. */
async function longestFrame(page: Page, move: () => Promise<void>): Promise<number> {
  const frames = await page.evaluateHandle(() => {
    const times: number[] = [];
    const note = (time: number) => {
      times.push(time);
      requestAnimationFrame(note);
    };
    requestAnimationFrame(note);
    return times;
  });
  await move();
  return frames.evaluate((times) =>
    Math.max(...times.slice(2).map((time, at) => time - times[at + 1]!)),
  );
}

export interface ChartFrames {
  readonly scrolling: number;
  readonly scrubbing: number;
}

/** Moves a finger over charts of 2,000 points, on a page that is slowed four times. */
export async function measureChartFrames(browser: Browser, address: string): Promise<ChartFrames> {
  const context = await browser.newContext({
    viewport: { width: 375, height: 700 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
  });
  const page = await context.newPage();
  await page.goto(address);
  await page.waitForFunction(() => 'figures' in window);
  await page.waitForTimeout(1_500); // both charts have grown
  const client = await context.newCDPSession(page);
  await client.send('Emulation.setCPUThrottlingRate', { rate: 4 });

  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x: number, y: number) =>
    client.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x, y }],
    });
  const draw = (y: number, from: number, to: number) => async () => {
    await touch('touchStart', from, y);
    for (let step = 1; step <= 40; step++) {
      await touch('touchMove', from + ((to - from) * step) / 40, y);
      await page.waitForTimeout(16);
    }
    await touch('touchEnd', to, y);
    await page.waitForTimeout(500);
  };
  const scroll = draw(100, 60, 300);
  const scrub = draw(330, 60, 300);
  await scroll(); // the engine gets to know the code
  await scrub();
  const scrolling = await longestFrame(page, scroll);
  const scrubbing = await longestFrame(page, scrub);
  await context.close();
  return { scrolling, scrubbing };
}

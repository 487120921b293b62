/*
 * Opens a throttled page with simulated touch, and measures its frames. `drag` and `draw` return
 * functions that start nothing themselves, so that `longestFrame` can begin recording before it
 * runs one as `move`.
 */
import type { Browser, Page } from 'playwright';

interface Point {
  readonly x: number;
  readonly y: number;
}

/** Opens a page on a phone that is four times slower than this machine, with a finger to draw over it. */
export async function openOnSlowPhone(browser: Browser, address: string) {
  const context = await browser.newContext({
    viewport: { width: 375, height: 700 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
  });
  const page = await context.newPage();
  await page.goto(address);
  await page.waitForFunction(() => 'figures' in window);
  await page.waitForTimeout(1_500); // what grows has grown
  const client = await context.newCDPSession(page);
  // Throttling starts after loading and the pause, so neither is slowed down.
  await client.send('Emulation.setCPUThrottlingRate', { rate: 4 });

  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x: number, y: number) =>
    client.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x, y }],
    });
  const drag = (from: Point, to: Point, restMs: number) => async () => {
    await touch('touchStart', from.x, from.y);
    for (let step = 1; step <= 40; step++) {
      // From 60 to 300, step 20 of 40 gives 180. Step 40 lands exactly on the end.
      const between = (start: number, end: number) => start + ((end - start) * step) / 40;
      await touch('touchMove', between(from.x, to.x), between(from.y, to.y));
      await page.waitForTimeout(16);
    }
    await page.waitForTimeout(restMs);
    await touch('touchEnd', to.x, to.y);
    // Frames drawn in this half second still count, because `move` hasn't finished yet.
    await page.waitForTimeout(500);
  };
  const draw = (y: number, from: number, to: number) => drag({ x: from, y }, { x: to, y }, 0);
  return { page, drag, draw, close: () => context.close() };
}

/** The longest time between two frames while something moves. */
export async function longestFrame(page: Page, move: () => Promise<void>): Promise<number> {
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
  // Skips the first interval: times of 100, 116, 132 and 182 give 16 and 50, so the result is 50.
  // With fewer than three frames it is -Infinity.
  return frames.evaluate((times) =>
    Math.max(...times.slice(2).map((time, at) => time - times[at + 1]!)),
  );
}

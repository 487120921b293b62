import type { Browser, CDPSession, Page } from 'playwright';

interface Place {
  readonly x: number;
  readonly y: number;
}

/** A finger that draws sideways, with a move for each frame, and lets go while it moves. */
async function fling(phone: CDPSession, { x, y }: Place, distance: number): Promise<void> {
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', at?: number) =>
    phone.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: at === undefined ? [] : [{ x: x + at, y }],
    });
  const MOVES = 20;
  await touch('touchStart', 0);
  for (let move = 1; move <= MOVES; move++) {
    await touch('touchMove', (distance * move) / MOVES);
    await new Promise((resolve) => setTimeout(resolve, 16));
  }
  await touch('touchEnd');
}

/** The longest time between two frames until something is over. */
async function longestFrame(page: Page, event: () => Promise<void>): Promise<number> {
  const frames = await page.evaluateHandle(() => {
    const seen = { longest: 0, isOver: false };
    let last = performance.now();
    const note = (time: number) => {
      seen.longest = Math.max(seen.longest, time - last);
      last = time;
      if (!seen.isOver) requestAnimationFrame(note);
    };
    requestAnimationFrame(note);
    return seen;
  });
  await event();
  return frames.evaluate((seen) => {
    seen.isOver = true;
    return seen.longest;
  });
}

/** For each of many flings the longest frame, on a phone four times slower. */
export async function longestWheelFrames(browser: Browser, address: string): Promise<number[]> {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
  });
  const page = await context.newPage();
  await page.goto(address);
  const phone = await context.newCDPSession(page);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const longest: number[] = [];
  for (const wheel of await page.getByTestId(/-measurement-selector$/).all()) {
    const { x, y, width, height } = (await wheel.boundingBox())!;
    const middle = { x: x + width / 2, y: y + height / 2 };
    for (const distance of [-180, 150, -180, 150, -180])
      longest.push(await longestFrame(page, () => fling(phone, middle, distance)));
  }
  await context.close();
  return longest;
}

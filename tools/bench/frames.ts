import type { Page } from 'playwright';

/**
 * Returns the longest time between two animation frames of the page while `move` runs, in
 * milliseconds.
 */
export async function longestFrame(page: Page, move: () => Promise<unknown>): Promise<number> {
  const frames = await page.evaluateHandle(async () => {
    const times: number[] = [];
    const note = (time: number) => {
      times.push(time);
      requestAnimationFrame(note);
    };
    requestAnimationFrame(note);
    // Wait for two frames. Otherwise, the first frame of `move` would have no frame before it.
    while (times.length < 2) await new Promise(requestAnimationFrame);
    return times;
  });
  await move();
  return frames.evaluate(async (times) => {
    await new Promise(requestAnimationFrame); // the last frame may be the longest
    return Math.max(...times.slice(2).map((time, index) => time - times[index + 1]!));
  });
}

/** Duration of a frame in milliseconds, at 60 frames per second. */
const FRAME = 1_000 / 60;

interface FrameReport {
  readonly name: string;
  readonly ph: string;
  readonly ts: number;
  readonly args: {
    readonly frame_reporter?: {
      readonly state: string;
      readonly scroll_state: string;
      readonly checkerboarded_needs_raster: boolean;
    };
  };
}

/**
 * Returns the longest time without a new frame on the screen while `move` runs, in milliseconds.
 * The browser can scroll and animate without the page's scripts, so `longestFrame` doesn't show
 * what the member sees. Frames with missing parts don't count.
 */
export async function longestShownFrame(
  page: Page,
  move: () => Promise<unknown>,
  { isScroll = false } = {},
): Promise<number> {
  const browser = page.context().browser()!;
  await browser.startTracing(page, { categories: ['benchmark', 'cc'] });
  await move();
  const trace = JSON.parse((await browser.stopTracing()).toString()) as {
    readonly traceEvents: readonly FrameReport[];
  };
  const frames = trace.traceEvents
    .filter(({ name, ph }) => name === 'PipelineReporter' && ph === 'b')
    .flatMap(({ ts, args: { frame_reporter: frame } }) =>
      frame ? { ...frame, time: ts / 1_000 } : [],
    )
    .toSorted((one, other) => one.time - other.time);
  let longest = 0;
  let last: number | undefined;
  let isLate = false;
  for (const { time, ...frame } of frames) {
    const isMissed = frame.state === 'STATE_DROPPED' || frame.checkerboarded_needs_raster;
    // Pauses between two swipes don't count: images may load then.
    if (isScroll && frame.scroll_state === 'SCROLL_NONE') last = undefined;
    else if (!isMissed) {
      // Without a missed frame before it, a long pause only means that nothing moved.
      longest = Math.max(longest, isLate && last !== undefined ? time - last : FRAME);
      last = time;
    }
    isLate = isMissed;
  }
  if (longest === 0) throw new Error('Nothing moved during the measurement');
  return longest;
}

/** Same as `longestShownFrame`, but only counts the time while the page scrolls. */
export const longestScrollFrame = (page: Page, scroll: () => Promise<unknown>): Promise<number> =>
  longestShownFrame(page, scroll, { isScroll: true });

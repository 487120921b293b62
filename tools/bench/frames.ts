import type { Page } from 'playwright';

/** The longest time between two frames of the page while its scripts move something, in milliseconds. */
export async function longestFrame(page: Page, move: () => Promise<unknown>): Promise<number> {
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

/** Of a screen that shows sixty frames a second. */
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
 * The longest time for which the screen stands still although something moves, in milliseconds: what the
 * member sees. The browser scrolls and animates by itself, and lets the page draw less often meanwhile. What
 * appears with gaps doesn't count as shown.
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
    // Between two swipes pictures may come, and nobody sees when.
    if (isScroll && frame.scroll_state === 'SCROLL_NONE') last = undefined;
    else if (!isMissed) {
      // Where nothing moves the browser makes no frames.
      longest = Math.max(longest, isLate && last !== undefined ? time - last : FRAME);
      last = time;
    }
    isLate = isMissed;
  }
  if (longest === 0) throw new Error('Nothing has moved');
  return longest;
}

/** The same while a finger scrolls. */
export const longestScrollFrame = (page: Page, scroll: () => Promise<unknown>): Promise<number> =>
  longestShownFrame(page, scroll, { isScroll: true });

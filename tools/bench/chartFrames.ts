import type { Browser } from 'playwright';
import { longestFrame, openOnSlowPhone } from './slowPhone.ts';

export interface ChartFrames {
  readonly scrolling: number;
  readonly scrubbing: number;
}

/** Moves a finger over charts of 2,000 points. */
export async function measureChartFrames(browser: Browser, address: string): Promise<ChartFrames> {
  const { page, draw, close } = await openOnSlowPhone(browser, address);
  const scroll = draw(100, 60, 300);
  const scrub = draw(330, 60, 300);
  await scroll(); // the engine gets to know the code
  await scrub();
  const scrolling = await longestFrame(page, scroll);
  const scrubbing = await longestFrame(page, scrub);
  await close();
  return { scrolling, scrubbing };
}

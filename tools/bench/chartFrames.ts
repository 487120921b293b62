import { openWithFinger } from './finger.ts';
import { longestFrame } from './frames.ts';
import type { Measure } from './measure.ts';

/** Scrolls a chart of 2,000 columns, and moves a finger along a line of 2,000 points. */
export const measureChartFrames: Measure = async (openPhone, { pages }) => {
  const { page, drag } = await openWithFinger(openPhone, `${pages}/charts.html`);
  const scroll = () => drag({ x: 60, y: 100 }, { x: 300, y: 100 });
  const scrub = () => drag({ x: 60, y: 330 }, { x: 300, y: 330 });
  await scroll(); // warm up the JavaScript engine
  await scrub();
  return {
    scrolling: await longestFrame(page, scroll),
    scrubbing: await longestFrame(page, scrub),
  };
};

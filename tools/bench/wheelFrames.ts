/*
 * Drags each wheel once unmeasured and once measured, and reports the longest frame of them all,
 * or 0 if no wheel matches.
 */
import { openWithFinger } from './finger.ts';
import { longestFrame } from './frames.ts';
import type { Measure } from './measure.ts';

/** Flings each wheel of a form. */
export const measureWheelFrames: Measure = async (openPhone, { pages }) => {
  const { page, drag } = await openWithFinger(openPhone, `${pages}/wheels.html`);
  let frame = 0;
  for (const wheel of await page.getByTestId(/-measurement-selector$/).all()) {
    const { y: top, height } = (await wheel.boundingBox())!;
    const y = top + height / 2;
    await drag({ x: 300, y }, { x: 60, y }); // warm up the JavaScript engine
    // Runs the warm-up path backwards, at the same height in the middle of the wheel.
    const fling = () => drag({ x: 60, y }, { x: 300, y });
    frame = Math.max(frame, await longestFrame(page, fling));
  }
  return { frame };
};

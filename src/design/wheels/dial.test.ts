/*
 * Checks the geometry of the dial for three page widths, and the range of ticks at both ends and
 * in the middle.
 */
import { expect, test } from 'vitest';
import { dialOf, ticksAround } from './dial.ts';

// At 390 pixels, 21 segments of 10 ticks make 210. At 300, the minimum of 19 segments applies.
test.each([
  { width: 390, radius: 307, count: 210, spacing: 8.4772, height: 101.9 },
  { width: 430, radius: 338, count: 240, spacing: 8.1643, height: 109.15 },
  { width: 300, radius: 236, count: 190, spacing: 7.2018, height: 86.2 },
])('dialOf has a radius of $radius for a page with a width of $width', ({ width, ...dial }) => {
  expect(dialOf(width, 10)).toEqual({
    ...dial,
    spacing: expect.closeTo(dial.spacing, 3),
    height: expect.closeTo(dial.height, 1),
  });
});

test.each([
  { index: 0, ticks: [0, 105] },
  { index: 500, ticks: [0, 209] },
  { index: 1_000, ticks: [895, 1_000] },
])('ticksAround index $index of 1,000 returns $ticks', ({ index, ticks }) => {
  expect(ticksAround(index, 210, 1_000)).toEqual(ticks);
});

/*
 * Checks the height of a line's points, for values that vary and for constant ones.
 */
import { expect, test } from 'vitest';
import { testAnyData } from '../../../tests/anyData.ts';
import { timeSeriesLine } from './timeSeriesLine.ts';

testAnyData((items, size) =>
  timeSeriesLine({ items, xValue: ({ at }) => at, yValue: ({ value }) => value }, size),
);

// The plot extends from y = 40 to y = 130.
test.each([
  {
    course: 'from a third of the height to the top',
    values: [10, 20, 30],
    heights: [100, 70, 40],
  },
  { course: 'through the middle if it is constant', values: [20, 20], heights: [85, 85] },
])('timeSeriesLine draws the line $course', ({ values, heights }) => {
  const { points } = timeSeriesLine(
    { items: [...values.keys()], xValue: (at) => at, yValue: (at) => values[at]! },
    { width: 200, height: 130 },
  );
  // Half of the extent of 10 to 30 is added below it, so the axis runs from 0 to 30 over 90
  // pixels, and 10 is at 130 - 30 = 100. A constant 20 gets an axis from 19 to 21.
  expect(points.map(({ y }) => y)).toEqual(heights);
});

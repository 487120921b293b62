/*
 * Checks how the ends of the axis are rounded around the values, with and without a custom top.
 */
import { expect, test } from 'vitest';
import { measureText, testAnyData } from '../../../tests/anyData.ts';
import { steppedRange, steppedRangeLine } from './steppedRangeLine.ts';

testAnyData((items, size) =>
  steppedRangeLine(
    {
      items,
      xValue: ({ at }) => at,
      yValue: ({ value }) => value,
      xLabel: String,
      yLabel: String,
      step: 20,
    },
    size,
    measureText,
  ),
);

// Steps of 20 around 412 to 481 give 400 to 500. A third of that is not a multiple of 5, so the
// interval grows to 35 and the axis ends at 505.
test.each([
  [[412, 481], 20, [400, 505]],
  [[440, 440], 20, [420, 480]],
  [[30.2, 31.9], 1, [30, 45]],
  [[], 20, [-20, 40]],
])('steppedRange of %j in steps of %d is %j', (values, step, range) => {
  expect(steppedRange(values, step)).toEqual(range);
});

test('steppedRange keeps customTop above the lowest value', () => {
  expect(steppedRange([30, 50], 1, () => 60)).toEqual([29, 60]);
  // The custom top equals the lowest value here, so one step is added to it.
  expect(steppedRange([30, 30], 1, () => 30)).toEqual([29, 31]);
});

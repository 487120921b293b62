/*
 * Checks the range of the axis, the weeks without volume, and the choice of the values shown in
 * the plot. `layout` takes one list of volumes for each line, and the index of a volume is its
 * week.
 */
import { expect, test } from 'vitest';
import { measureText, testAnyData } from '../../../tests/anyData.ts';
import { volumeLines, volumeRange } from './volumeLines.ts';

const texts = {
  xLabel: () => 'WEEK 1',
  yLabel: String,
  unitLabel: 'LBS',
  valueLabelText: (value: number) => `${value} lbs`,
};

testAnyData((items, size) =>
  volumeLines(
    {
      ...texts,
      series: new Map(items.length > 0 ? [['1', items]] : []),
      xValue: ({ at }) => at,
      yValue: ({ value }) => value,
    },
    size,
    measureText,
  ),
);

test.each([
  [
    [3_200, 4_100],
    [3_000, 4_750],
  ],
  [
    [3_200, 5_500],
    [3_000, 6_500],
  ],
  [
    [3_200, 9_000, 0],
    [3_000, 10_000],
  ],
  [
    [0, 0],
    [0, 1],
  ],
  [[2_000], [2_000, 2_001]],
])('volumeRange of %j is %j', (values, range) => {
  // The range of 3,200 to 4,100 begins at 3,000 and would be 7,000 high, but a quarter of that,
  // 1,750, is enough. Zeros are ignored, and a range without any height gets a height of 1.
  expect(volumeRange(values)).toEqual(range);
});

const layout = (...series: readonly (readonly number[])[]) =>
  volumeLines(
    {
      ...texts,
      series: new Map(series.map((values, index) => [`${index}`, [...values.entries()]])),
      xValue: ([at]) => at,
      yValue: ([, value]) => value,
    },
    { width: 327, height: 225 },
    measureText,
  );

test('volumeLines leaves out weeks without volume, but keeps their place', () => {
  const { lines, labels } = layout([5_000, 0, 7_000], [6_000, 6_000, 6_000]);
  expect(lines.map(({ points }) => points.length)).toEqual([2, 3]);
  // The week without volume is missing from the first line, so its second point belongs to the
  // third week.
  expect(lines[0]!.points[1]!.x).toBe(labels[2]!.x);
});

test('volumeLines shows the value of the latest peak first, and only values that do not overlap', () => {
  const { labeled } = layout([5_000, 9_000, 9_000]).lines[0]!;
  // After the peak, the other points follow from the oldest on, so the earlier 9,000 comes last.
  expect(labeled.map(({ value }) => value)).toEqual([9_000, 5_000, 9_000]);
  expect(labeled[0]!.x).toBeGreaterThan(labeled[2]!.x);
  // Equal values are all at the same height, so only their horizontal distance can keep them from
  // overlapping.
  expect(layout(Array.from({ length: 60 }, () => 9_000)).lines[0]!.labeled.length).toBeLessThan(9);
});

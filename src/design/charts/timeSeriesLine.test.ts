import { expect, test } from 'vitest';
import { testAnyData } from '../../../tests/anyData.ts';
import { timeSeriesLine } from './timeSeriesLine.ts';

testAnyData((items, size) =>
  timeSeriesLine({ items, xValue: ({ at }) => at, yValue: ({ value }) => value }, size),
);

test('the lowest point stands at a third of the plot, the highest at its top', () => {
  const items = [10, 20, 30];
  const { points } = timeSeriesLine(
    { items, xValue: (value) => value, yValue: (value) => value },
    { width: 200, height: 130 },
  );
  expect(points.map(({ x, y }) => [x, y])).toEqual([
    [0, 100],
    [100, 70],
    [200, 40],
  ]);
});

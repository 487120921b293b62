/*
 * Checks how the end of the score axis is rounded, and where the marker and the curve are placed
 * on it.
 */
import { expect, test } from 'vitest';
import { testAnyData } from '../../../tests/anyData.ts';
import { scoreDistribution, scoreRange } from './scoreDistribution.ts';

const values = {
  xValue: ({ at }: { at: number }) => at,
  yValue: ({ value }: { value: number }) => value,
};

testAnyData((items, size) => scoreDistribution({ ...values, items, score: 500 }, size));

test.each([
  [undefined, 1_000],
  [600, 1_000],
  [1_200, 1_400],
  [2_000, 2_200],
])('scoreRange with a score of %s ends at %d', (score, end) => {
  expect(scoreRange(score)).toEqual([0, end]);
});

test('scoreDistribution only has a marker if the member has a score', () => {
  const items = [{ at: 0, value: 0 }];
  const markerOf = (score?: number) =>
    scoreDistribution({ ...values, items, score }, { width: 401, height: 150 }).markerX;
  // The axis ends at 1,000 for all three and is 400 pixels wide, so 250 is at 250 / 1,000 * 400 =
  // 100. A score of 0 still counts as a score and has its marker at the left end.
  expect([markerOf(), markerOf(0), markerOf(250)]).toEqual([undefined, 0, 100]);
});

test('scoreDistribution ends its curve at the end of the axis', () => {
  // Without a score the axis ends at 1,000, so the item at 1,500 is dropped.
  const items = [0, 500, 1_000, 1_500].map((at) => ({ at, value: 1 + at }));
  const { points } = scoreDistribution({ ...values, items }, { width: 401, height: 150 });
  expect(points.map(({ x }) => x)).toEqual([0, 200, 400]);
});

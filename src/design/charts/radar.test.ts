/*
 * Checks the geometry of a radar with five spokes: where the spokes point, on which side their
 * labels are, and that the two shapes share one scale. `layout` turns plain numbers into items
 * whose index is their spoke.
 */
import { expect, test } from 'vitest';
import { measureText, testAnyData } from '../../../tests/anyData.ts';
import { radar } from './radar.ts';

const layout = (primary: readonly number[], secondary: readonly number[], size = 200) =>
  radar(
    {
      primary: primary.map((value, index) => ({ value, at: index })),
      secondary: secondary.map((value, index) => ({ value, at: index })),
      labelText: ({ at }) => `Muscle ${at}`,
      value: ({ value }) => value,
      spokeIndex: ({ at }) => at,
    },
    { width: size, height: size },
    measureText,
  );

testAnyData((items, { width }) => {
  const values = items.map(({ value }) => value);
  return layout(values, values, width);
});

test('radar points the first spoke up, continues clockwise, and places the labels outside', () => {
  // The spokes and their labels come from the primary items alone, so there are five of them even
  // though the second shape is empty.
  const { spokes, center } = layout([1, 1, 1, 1, 1], []);
  const [up, right, , , left] = spokes;
  expect(up!.dot).toMatchObject({ x: center.x });
  expect(up!.dot.y).toBeLessThan(center.y);
  expect(right!.dot.x).toBeGreaterThan(center.x);
  expect(spokes.map(({ label }) => label.align)).toEqual([
    'middle',
    'start',
    'start',
    'end',
    'end',
  ]);
  expect(left!.label.x).toBeLessThan(left!.dot.x);
});

test('radar draws both shapes at the same scale, and inside the dots', () => {
  // The highest value of both shapes is 80, so the scale runs from 0 to 2 * 80 + 5 = 165 over the
  // width of the plot. 80 ends at 80 / 165 of it, just under the half where the dots are.
  const { primary, secondary, spokes, center } = layout([40, 0, 0, 0, 0], [80, 0, 0, 0, 0]);
  const reach = (y: number) => center.y - y;
  expect(reach(secondary[0]!.y)).toBeCloseTo(2 * reach(primary[0]!.y));
  expect(reach(secondary[0]!.y)).toBeLessThan(reach(spokes[0]!.dot.y));
});

/*
 * Checks the points, control points and SVG paths of smooth lines, with values used directly as
 * pixels.
 */
import { expect, test } from 'vitest';
import { areaPath, linePath, seriesPoints } from './smoothLine.ts';

const same = (value: number): number => value;
const pointsOf = (...places: [x: number, y: number][]) =>
  seriesPoints({ items: places, xValue: ([x]) => x, yValue: ([, y]) => y }, same, same);

// Sorting keeps the order of equal positions, so `[10, 7]` stays behind `[10, 5]` and is the one
// that remains.
test('seriesPoints sorts points by x, and keeps the last of several at the same x', () => {
  const points = pointsOf([20, 3], [10, 5], [10, 7], [15, NaN]);
  expect(points.map(({ x, y }) => [x, y])).toEqual([
    [10, 7],
    [20, 3],
  ]);
});

test('seriesPoints keeps the curve within the bounds of its points', () => {
  for (const { incoming, outgoing } of pointsOf([0, 50], [10, 0], [20, 50], [22, 50], [40, 10]))
    for (const { x, y } of [incoming, outgoing]) {
      // Clamping the expected value to the bounds makes this fail for a control point outside
      // them.
      expect(x).toBe(Math.min(Math.max(x, 0), 40));
      expect(y).toBe(Math.min(Math.max(y, 0), 50));
    }
});

test('linePath is straight for aligned points, and areaPath ends at the bottom of the plot', () => {
  const points = pointsOf([0, 0], [10, 10], [20, 20]);
  const line = linePath(points);
  // The tension of 0.3 puts each control point 30% of the way to its neighbor: 3 and 7 between 0
  // and 10.
  expect(line).toBe('M0.0 0.0C3.0 3.0 7.0 7.0 10.0 10.0C13.0 13.0 17.0 17.0 20.0 20.0');
  expect(areaPath(points, { left: 0, top: 0, width: 20, height: 30 })).toBe(`${line}V30H0.0Z`);
  expect(areaPath([], { left: 0, top: 0, width: 20, height: 30 })).toBe('');
});

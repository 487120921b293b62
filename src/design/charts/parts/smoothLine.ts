import type { Point } from '#models/size.ts';
import type { Plot } from './plot.ts';
import { bottomOf, clamp, rangeOf } from './plot.ts';

/** Strength of the curvature. With 0, the line would be straight between two points. */
const TENSION = 0.3;

export interface SeriesPoint<T> extends Point {
  readonly item: T;
  /** The control points of the curve before and after this point. */
  readonly incoming: Point;
  readonly outgoing: Point;
}

export interface Series<T> {
  readonly items: readonly T[];
  readonly xValue: (item: T) => number;
  readonly yValue: (item: T) => number;
}

/**
 * Returns the points of a line from left to right. Items without a finite position and value are
 * left out. Of several items at the same `x`, only the last one gets a point.
 */
export function seriesPoints<T>(
  { items, xValue, yValue }: Series<T>,
  toX: (value: number) => number,
  toY: (value: number) => number,
): readonly SeriesPoint<T>[] {
  const placed = items
    .filter((item) => Number.isFinite(xValue(item)) && Number.isFinite(yValue(item)))
    .map((item) => ({ item, x: toX(xValue(item)), y: toY(yValue(item)) }))
    .toSorted((one, other) => one.x - other.x);
  const [left = 0, right = 0] = [placed[0]?.x, placed.at(-1)?.x];
  const [top, bottom] = rangeOf(placed.map(({ y }) => y));

  const points: SeriesPoint<T>[] = [];
  for (const [index, { item, x, y }] of placed.entries()) {
    const before = placed[index - 1] ?? placed[index]!;
    const after = placed[index + 1] ?? placed[index]!;
    if (after.x === x && index < placed.length - 1) continue;
    const toBefore = Math.hypot(x - before.x, y - before.y);
    const toAfter = Math.hypot(after.x - x, after.y - y);
    const bend = TENSION / (toBefore + toAfter || 1);
    const towards = (way: number): Point => ({
      x: clamp(x + bend * way * (after.x - before.x), left, right),
      y: clamp(y + bend * way * (after.y - before.y), top, bottom),
    });
    points.push({ item, x, y, incoming: towards(-toBefore), outgoing: towards(toAfter) });
  }
  return points;
}

const pair = ({ x, y }: Point): string => `${x.toFixed(1)} ${y.toFixed(1)}`;

/** Returns the SVG path of a smooth line through all points. */
export const linePath = (points: readonly SeriesPoint<unknown>[]): string =>
  points
    .map((point, index) => {
      const last = points[index - 1];
      return last
        ? `C${pair(last.outgoing)} ${pair(point.incoming)} ${pair(point)}`
        : `M${pair(point)}`;
    })
    .join('');

/** Returns the SVG path of the area between the line and the bottom of the plot. */
export const areaPath = (points: readonly SeriesPoint<unknown>[], plot: Plot): string =>
  points[0] ? `${linePath(points)}V${bottomOf(plot)}H${points[0].x.toFixed(1)}Z` : '';

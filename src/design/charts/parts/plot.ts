import type { Size } from '#models/size.ts';

/** The area of a chart for its values, in pixels. Axes and texts are around it. */
export interface Plot {
  readonly left: number;
  readonly top: number;
  readonly width: number;
  readonly height: number;
}

/** The lowest and the highest value. */
export type ValueRange = readonly [min: number, max: number];

interface Insets {
  readonly left?: number;
  readonly top?: number;
  readonly right?: number;
  readonly bottom?: number;
}

/** Returns the area that is left when axes and texts have taken their room. */
export const plotInside = (
  { width, height }: Size,
  { left = 0, top = 0, right = 0, bottom = 0 }: Insets,
): Plot => ({
  left,
  top,
  width: Math.max(width - left - right, 0),
  height: Math.max(height - top - bottom, 0),
});

export const bottomOf = ({ top, height }: Plot): number => top + height;
export const rightOf = ({ left, width }: Plot): number => left + width;

export const clamp = (value: number, min: number, max: number): number =>
  Math.max(min, Math.min(value, max));

/** Returns the lowest and the highest finite value, or `[0, 0]` if there is none. */
export function rangeOf(values: Iterable<number>): ValueRange {
  let min = Infinity;
  let max = -Infinity;
  for (const value of values) {
    if (!Number.isFinite(value)) continue;
    if (value < min) min = value;
    if (value > max) max = value;
  }
  return min <= max ? [min, max] : [0, 0];
}

/**
 * Returns a function that converts values to pixels: `const toY = scale(values, [bottom, top])`.
 * Its result is always finite: it is `start` for invalid values, and if `min` equals `max`.
 */
export function scale([min, max]: ValueRange, [start, end]: ValueRange): (value: number) => number {
  // Halve the values, because the difference between two huge numbers can be infinite.
  const distance = max / 2 - min / 2;
  return (value) => {
    const pixel = start + ((end - start) * (value / 2 - min / 2)) / distance;
    return Number.isFinite(pixel) ? pixel : start;
  };
}

/**
 * Returns the index of the position in a sorted row that is nearest to `x`, or the left one of two.
 */
export function nearestIndex(row: readonly number[], x: number): number {
  let from = 0;
  let to = row.length - 1;
  while (from < to) {
    const middle = (from + to) >> 1;
    if (x - row[middle]! <= row[middle + 1]! - x) to = middle;
    else from = middle + 1;
  }
  return from;
}

import type { Size } from '#models/size.ts';

/** Where a chart draws its values, in pixels of the whole chart. Axes and texts stand around it. */
export interface Plot {
  readonly left: number;
  readonly top: number;
  readonly width: number;
  readonly height: number;
}

/** The lowest and the highest value. */
export type Range = readonly [min: number, max: number];

interface Insets {
  readonly left?: number;
  readonly top?: number;
  readonly right?: number;
  readonly bottom?: number;
}

/** What axes and texts leave free of a chart. */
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

/** From the lowest to the highest of the values that are numbers; 0 to 0 if none is. */
export function rangeOf(values: Iterable<number>): Range {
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
 * Leads from values to pixels: `const toY = scale(values, [bottom, top])`. All that it gives can be drawn:
 * without a distance between the ends, and for what is no number, it is the first pixel.
 */
export function scale([min, max]: Range, [start, end]: Range): (value: number) => number {
  // In halves, since the distance between two huge numbers may be no number any more.
  const distance = max / 2 - min / 2;
  return (value) => {
    const pixel = start + ((end - start) * (value / 2 - min / 2)) / distance;
    return Number.isFinite(pixel) ? pixel : start;
  };
}

/** The place of the one nearest to `x` in a row that rises; the left one of two. */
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

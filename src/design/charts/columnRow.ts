import type { Size } from '#models/size.ts';
import { clamp, rangeOf, scale } from './parts/plot.ts';

interface ColumnRow {
  readonly values: readonly number[];
  /** Delay before the first column grows, in milliseconds. */
  readonly startDelay?: number | undefined;
  /** True on narrow screens, where the labels have less room. */
  readonly isNarrow?: boolean | undefined;
}

const COLUMN = 24;
const GAP = 12;
/** Distance between a column and its value, in pixels. */
const VALUE_GAP = 7;
/** Time in which the highest column grows. */
const GROWTH_MS = 600;
/** Delay from one column to the next. */
const STAGGER_MS = 7;

/** Calculates the sizes of the columns, and the times at which they grow. */
export function columnRow(
  { values, startDelay = 0, isNarrow = false }: ColumnRow,
  { width, height }: Size,
) {
  const count = values.length;
  const isTight = count * (COLUMN + GAP) > width;
  const barWidth = isTight ? (0.33 * width) / count : COLUMN;
  const labelHeight = isNarrow ? 40 : 50;
  const fontSize = 0.04 * width;
  const tallest = Math.max(height - labelHeight - VALUE_GAP - fontSize, 0);
  const shareOf = scale([0, rangeOf([0, ...values])[1]], [0, 1]);
  return {
    barWidth,
    /** Width of a column with the gap beside it, in pixels. */
    slot: isTight ? 3 * barWidth : COLUMN + GAP,
    labelHeight,
    fontSize,
    columns: values.map((value, index) => {
      const share = clamp(shareOf(value), 0, 1);
      const start = startDelay + STAGGER_MS * index;
      return { height: tallest * share, start, growth: GROWTH_MS * share };
    }),
  };
}

import type { Size } from '#models/size.ts';
import { clamp, rangeOf, scale } from './parts/plot.ts';

interface ColumnRow {
  readonly values: readonly number[];
  /** Before the first column starts, in milliseconds. */
  readonly startDelay?: number | undefined;
  /** Whether the screen is, which leaves the labels less room. */
  readonly isNarrow?: boolean | undefined;
}

const COLUMN = 24;
const GAP = 12;
/** From a column up to its value. */
const VALUE_GAP = 7;
/** In milliseconds: the highest column grows for so long, and each starts so long after the one before. */
const GROWTH = 600;
const STAGGER = 7;

/** Where the columns of a row stand, and when each grows. */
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
    /** A column with the gap beside it. */
    slot: isTight ? 3 * barWidth : COLUMN + GAP,
    labelHeight,
    fontSize,
    columns: values.map((value, at) => {
      const share = clamp(shareOf(value), 0, 1);
      const start = startDelay + STAGGER * at;
      return { height: tallest * share, start, growth: GROWTH * share };
    }),
  };
}

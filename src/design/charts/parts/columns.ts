import type { MeasureText } from '#design/measure/measure.ts';
import { clamp } from './plot.ts';

/** Distance between the columns of a scrolling chart, in pixels. */
export const COLUMN_GAP = 10;
/** Height above the highest column for the bubble with its value, in pixels. */
export const BUBBLE_ROOM = 52;

/** Returns the relative size of the bubble, which is smaller on very narrow phones. */
export const bubbleScale = (plotWidth: number): number => (plotWidth < 260 ? 0.9 : 1);

/** The values and texts of the columns in a scrolling chart. */
export interface ColumnValues<T> {
  readonly yValue: (item: T) => number;
  /** Returns the text above the value of the selected column. */
  readonly titleText: (item: T) => string;
  readonly valueLabelText: (value: number) => string;
  readonly tickLabelText: (value: number) => string;
  readonly unitLabel?: string | undefined;
}

export interface ColumnChartProps {
  /** Name of the values for screen readers, such as "Volume". */
  readonly label: string;
  readonly height: number;
  /** Index of the column that is selected at first. */
  readonly selectedIndex?: number | undefined;
  /** Shown if all values are 0. */
  readonly emptyText: string;
}

/** Returns the width of the bubble in pixels, or 0 without an item. */
export function bubbleWidth<T>(
  { titleText, yValue, valueLabelText }: ColumnValues<T>,
  item: T | undefined,
  plotWidth: number,
  measureText: MeasureText,
): number {
  if (item === undefined) return 0;
  const largest = bubbleScale(plotWidth);
  const title = measureText(titleText(item), 'textStyleChartTitle', largest);
  const value = measureText(valueLabelText(yValue(item)), 'textStyleChartValue', largest);
  return Math.max(title.width, value.width) + 12;
}

/**
 * Returns the number of columns that a scrolling chart shows. Half a column shows that there are
 * more.
 */
const visibleColumns = (width: number): number => (width < 260 ? 8.5 : 9.5);

/**
 * Returns the width of a column in pixels, so that the visible columns fill the chart. If there are
 * more, there is room to center the bubble of the first one.
 */
export function columnWidth(width: number, count: number, firstBubble: number): number {
  const visible = visibleColumns(width);
  const pitch =
    count < visible
      ? (width - COLUMN_GAP) / (count === Math.floor(visible) ? count : visible)
      : (width - firstBubble / 2) / (visible - 0.5);
  return Math.max(pitch - COLUMN_GAP, 6);
}

/** Returns the margin at both ends of the columns, in pixels. */
export function columnInset(width: number, count: number, firstBubble: number): number {
  const visible = visibleColumns(width);
  const pitch = columnWidth(width, count, firstBubble) + COLUMN_GAP;
  return count === Math.floor(visible)
    ? Math.max((width - count * pitch) / 2, 0)
    : Math.max(width - visible * pitch, 0);
}

/** Returns 1 if there is room for all labels, 2 if only every second one fits, and so on. */
export const labelStep = (labelWidth: number, pitch: number): number =>
  clamp(Math.ceil((labelWidth + 4) / pitch), 1, Infinity);

import type { MeasureText } from '#design/measure/measure.ts';
import { clamp } from './plot.ts';

/** Between the columns of a chart that scrolls. */
export const COLUMN_GAP = 10;
/** Kept free above the highest column, for the bubble with its value. */
export const BUBBLE_ROOM = 52;

/** A little smaller on the narrowest phones. */
export const bubbleScale = (plotWidth: number): number => (plotWidth < 260 ? 0.9 : 1);

/** The columns of a chart that scrolls. */
export interface ColumnValues<T> {
  readonly yValue: (item: T) => number;
  /** Above the value of the chosen column. */
  readonly titleText: (item: T) => string;
  readonly valueLabelText: (value: number) => string;
  readonly tickLabelText: (value: number) => string;
  readonly unitLabel?: string | undefined;
}

export interface ColumnChartProps {
  /** What its values are: "Volume". */
  readonly label: string;
  readonly height: number;
  /** Chosen at first. */
  readonly selectedIndex?: number | undefined;
  /** Stands in place of the columns when all are 0. */
  readonly emptyText: string;
}

/** How wide the bubble of an item is, if there is one. */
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

/** How many columns a chart that scrolls shows: the half one tells that more follow. */
const visibleColumns = (width: number): number => (width < 260 ? 8.5 : 9.5);

/**
 * How wide a column is, so that the visible ones fill the width. Where more follow, the bubble of the
 * first one finds room in its middle.
 */
export function columnWidth(width: number, count: number, firstBubble: number): number {
  const visible = visibleColumns(width);
  const pitch =
    count < visible
      ? (width - COLUMN_GAP) / (count === Math.floor(visible) ? count : visible)
      : (width - firstBubble / 2) / (visible - 0.5);
  return Math.max(pitch - COLUMN_GAP, 6);
}

/** What stays free at both ends of the columns. */
export function columnInset(width: number, count: number, firstBubble: number): number {
  const visible = visibleColumns(width);
  const pitch = columnWidth(width, count, firstBubble) + COLUMN_GAP;
  return count === Math.floor(visible)
    ? Math.max((width - count * pitch) / 2, 0)
    : Math.max(width - visible * pitch, 0);
}

/** Labels every column, or every second, third ... one, so that the texts never meet. */
export const labelStep = (labelWidth: number, pitch: number): number =>
  clamp(Math.ceil((labelWidth + 4) / pitch), 1, Infinity);

import type { Size } from '#models/size.ts';
import { clamp, rangeOf, scale } from './parts/plot.ts';

interface Insets {
  readonly left?: number;
  readonly right?: number;
}

export interface ZoomableBars<T> {
  /** The items from left to right. */
  readonly items: readonly T[];
  readonly yValue: (item: T) => number;
  /**
   * Number of wide bars that fill the chart. With a fraction, the last one is cut off to show that
   * there are more.
   */
  readonly visibleBarCount: number;
  /**
   * Number of bars that are visible after scrolling to the end, such as the last week of a month.
   * Defaults to as many as fit.
   */
  readonly lastBarCount?: number | undefined;
  /** Margins beside the thin bars, in pixels. */
  readonly contentInsets?: Insets | undefined;
  /** Margins beside the wide bars, in pixels. */
  readonly sideInsets?: Insets | undefined;
}

/**
 * Position and height of a bar in pixels: thin while all bars are visible, and wide after zooming
 * in.
 */
interface ZoomableBar {
  readonly thinX: number;
  readonly thinHeight: number;
  readonly wideX: number;
  readonly wideHeight: number;
}

interface ZoomableBarsModel {
  readonly bars: readonly ZoomableBar[];
  readonly thinWidth: number;
  /** Distance from one wide bar to the next, in pixels. */
  readonly pitch: number;
  readonly contentWidth: number;
  /** Index of the highest bar. Undefined if all values are 0. */
  readonly peak: number | undefined;
}

const WIDE = 24;
/** Height above the bars for a value, in pixels. */
const VALUE_ROOM = 30;
/** Height below the wide bars for their labels, in pixels. */
const LABEL_ROOM = 35;
const LOWEST_BAR = 5;

export function zoomableBars<T>(
  chart: ZoomableBars<T>,
  { width, height }: Size,
): ZoomableBarsModel {
  const {
    items,
    yValue,
    visibleBarCount,
    lastBarCount,
    contentInsets = {},
    sideInsets = {},
  } = chart;
  const count = items.length;
  const values = items.map((item) => yValue(item));
  const [, highest] = rangeOf([0, ...values]);
  /** Returns a function that converts values to the heights of their bars. */
  const heightsBelow = (top: number) => {
    const toHeight = scale([0, highest], [0, Math.max(top - VALUE_ROOM, 0)]);
    return (value: number) => (value > 0 ? Math.max(toHeight(value) - VALUE_ROOM, LOWEST_BAR) : 0);
  };
  const thinHeight = heightsBelow(height);
  const wideHeight = heightsBelow(height - LABEL_ROOM);

  const { left = 0, right = 0 } = contentInsets;
  const free = Math.max(width - left - right, 0);
  const thinWidth = Math.min(5, (0.8 * free) / Math.max(count, 1));
  const thinPitch = count > 1 ? (free - thinWidth) / (count - 1) : 0;
  const begin = count > 1 ? left : width / 2;

  const gap = (width - WIDE * visibleBarCount) / Math.max(visibleBarCount - 1, 1);
  const pitch = WIDE + Math.max(gap, 4);
  const { left: side = 0, right: end = side } = sideInsets;
  const rowWidth = side + count * pitch - (pitch - WIDE) + end;
  const peak = values.indexOf(highest);
  return {
    bars: values.map((value, index) => ({
      thinX: begin + index * thinPitch,
      thinHeight: thinHeight(value),
      wideX: side + index * pitch,
      wideHeight: wideHeight(value),
    })),
    thinWidth,
    pitch,
    contentWidth: Math.max(
      lastBarCount === undefined ? rowWidth : width + (count - lastBarCount) * pitch,
      width,
    ),
    peak: highest > 0 ? peak : undefined,
  };
}

/**
 * Returns the scroll offset after zooming in, so that the tapped bars stay under the finger. It is
 * a multiple of the distance between two bars.
 */
export function offsetAt(
  x: number,
  { bars, pitch, contentWidth }: ZoomableBarsModel,
  width: number,
): number {
  const [first = 0, last = 0] = [bars[0]?.thinX, bars.at(-1)?.thinX];
  const share = scale([first, last], [0, 1])(clamp(x, first, last));
  return pitch * Math.floor((share * (contentWidth - width)) / pitch + 0.5);
}

import type { Size } from '#models/size.ts';
import { clamp, rangeOf, scale } from './parts/plot.ts';

interface Insets {
  readonly left?: number;
  readonly right?: number;
}

export interface ZoomableBars<T> {
  /** From left to right. */
  readonly items: readonly T[];
  readonly yValue: (item: T) => number;
  /** How many wide bars fill the chart: the broken part of the last one tells that more follow. */
  readonly visibleBarCount: number;
  /** So many stand alone at the end, as the last week of a month does; else as many as there is room for. */
  readonly lastBarCount?: number | undefined;
  /** Beside the thin bars. */
  readonly contentInsets?: Insets | undefined;
  /** Beside the wide bars. */
  readonly sideInsets?: Insets | undefined;
}

/** A bar as it is among all, and as it is among a few. */
interface ZoomableBar {
  readonly thinX: number;
  readonly thinHeight: number;
  readonly wideX: number;
  readonly wideHeight: number;
}

interface ZoomableBarsModel {
  readonly bars: readonly ZoomableBar[];
  readonly thinWidth: number;
  /** From one wide bar to the next. */
  readonly pitch: number;
  readonly contentWidth: number;
  /** Where the highest bar stands, unless all are 0. */
  readonly peak: number | undefined;
}

const WIDE = 24;
/** Above the bars, for a value. */
const VALUE_ROOM = 30;
/** Below the wide bars, for their texts. */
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
  /** All that the texts around the bars leave free. */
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

/** How far to scroll, by whole bars, so that what was under the finger stays there. */
export function offsetAt(
  x: number,
  { bars, pitch, contentWidth }: ZoomableBarsModel,
  width: number,
): number {
  const [first = 0, last = 0] = [bars[0]?.thinX, bars.at(-1)?.thinX];
  const share = scale([first, last], [0, 1])(clamp(x, first, last));
  return pitch * Math.floor((share * (contentWidth - width)) / pitch + 0.5);
}

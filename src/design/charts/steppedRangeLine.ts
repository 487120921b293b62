import type { MeasureText } from '#design/measure/measure.ts';
import type { Size } from '#models/size.ts';
import type { FootLabel } from './parts/FootLabels.tsx';
import type { Plot, ValueRange } from './parts/plot.ts';
import { bottomOf, plotInside, rangeOf, rightOf, scale } from './parts/plot.ts';
import type { Series, SeriesPoint } from './parts/smoothLine.ts';
import { seriesPoints } from './parts/smoothLine.ts';
import type { Guides } from './parts/valueAxis.ts';
import { axisGutter, footLines, valueAxis } from './parts/valueAxis.ts';

export interface SteppedRangeLine<T> extends Series<T> {
  readonly xLabel: (item: T) => string;
  readonly yLabel: (value: number) => string;
  /**
   * The axis begins and ends at a multiple of this: 20 for strength scores, 1 for body
   * measurements.
   */
  readonly step: number;
  /** Returns the value at the top of the axis. Defaults to a round number. */
  readonly customTop?: ((highest: number) => number | undefined) | undefined;
}

interface SteppedRangeLineModel<T> {
  readonly plot: Plot;
  readonly guides: Guides;
  /** Empty if there are too few points for a line. */
  readonly points: readonly SeriesPoint<T>[];
  /** The labels of the first and the last point. */
  readonly endLabels: readonly FootLabel[];
}

/** Number of intervals between the four ticks of the axis. */
const INTERVALS = 3;
/** Height above the plot for the texts of the selected point, in pixels. */
export const SCRUB_ROOM = 45;

/** Returns a range around all values with round ends, and whole numbers at the ticks in between. */
export function steppedRange(
  values: readonly number[],
  step: number,
  customTop?: (highest: number) => number | undefined,
): ValueRange {
  const [min, max] = rangeOf(values);
  const bottom = (Math.ceil(min / step) - 1) * step;
  const above = Math.max((Math.floor(max / step) + 1) * step, bottom + INTERVALS * step);
  const interval = (above - bottom) / INTERVALS;
  const roundTop =
    interval % 5 === 0 ? above : bottom + (Math.floor(interval / 5) + 1) * 5 * INTERVALS;
  const top = customTop?.(max) ?? roundTop;
  return [bottom, top === min ? top + step : top];
}

export function steppedRangeLine<T>(
  chart: SteppedRangeLine<T>,
  size: Size,
  measureText: MeasureText,
): SteppedRangeLineModel<T> {
  const { items, xValue, yValue } = chart;
  const range = steppedRange(items.map(yValue), chart.step, chart.customTop);
  const axis = { range, tickCount: items.length > 0 ? 4 : 0, tickLabelText: chart.yLabel };
  const left = axisGutter(axis, measureText);
  const plot = plotInside(size, { left, top: SCRUB_ROOM, right: 1, bottom: 32 });

  const toX = scale(rangeOf(items.map(xValue)), [left, rightOf(plot)]);
  const toY = scale(range, [bottomOf(plot), plot.top]);
  const placed = seriesPoints(chart, toX, toY);
  const points = placed.length > 1 && items.some(yValue) ? placed : [];

  const [first, last] = [points[0], points.at(-1)];
  const endLabels: FootLabel[] =
    first && last
      ? [
          { x: first.x, text: chart.xLabel(first.item), align: 'start' },
          { x: last.x, text: chart.xLabel(last.item), align: 'end' },
        ]
      : [];
  const { lines, labels } = valueAxis(axis, plot);
  return { plot, guides: { lines: [...lines, ...footLines(plot)], labels }, points, endLabels };
}

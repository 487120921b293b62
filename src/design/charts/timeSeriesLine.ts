import type { Size } from '#models/size.ts';
import type { Plot, ValueRange } from './parts/plot.ts';
import { bottomOf, plotInside, rangeOf, rightOf, scale } from './parts/plot.ts';
import type { Series, SeriesPoint } from './parts/smoothLine.ts';
import { seriesPoints } from './parts/smoothLine.ts';

interface TimeSeriesLineModel<T> {
  readonly plot: Plot;
  /** Empty if there are too few points for a line. */
  readonly points: readonly SeriesPoint<T>[];
}

/**
 * Returns the points of a line. The lowest point is a third of the plot above the bottom. A
 * constant line is in the middle.
 */
export function timeSeriesLine<T>(series: Series<T>, size: Size): TimeSeriesLineModel<T> {
  const { items, xValue, yValue } = series;
  const plot = plotInside(size, { top: 40 });
  const [min, max] = rangeOf(items.map(yValue));
  const range: ValueRange = min === max ? [min - 1, max + 1] : [min - (max / 2 - min / 2), max];
  const points = seriesPoints(
    series,
    scale(rangeOf(items.map(xValue)), [plot.left, rightOf(plot)]),
    scale(range, [bottomOf(plot), plot.top]),
  );
  return { plot, points: points.length > 1 && items.some(yValue) ? points : [] };
}

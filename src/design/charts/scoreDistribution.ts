/*
 * Lays out a curve above an axis of scores, with a marker for one member's score. The score
 * decides where the axis ends, then items beyond that end are dropped, and only the remaining ones
 * set the vertical scale and the curve. The curve, the labels and the marker use the same
 * horizontal scale, which keeps them aligned.
 */
import { formatWholeNumber } from '#l10n/format.ts';
import type { Size } from '#models/size.ts';
import type { FootLabel } from './parts/FootLabels.tsx';
import type { Plot, ValueRange } from './parts/plot.ts';
import { bottomOf, clamp, plotInside, rangeOf, rightOf, scale } from './parts/plot.ts';
import type { Series, SeriesPoint } from './parts/smoothLine.ts';
import { seriesPoints } from './parts/smoothLine.ts';
import type { ChartLine } from './parts/valueAxis.ts';
import { tickValues } from './parts/valueAxis.ts';

export interface ScoreDistribution<T> extends Series<T> {
  /** The member's own score. */
  readonly score?: number | undefined;
}

interface ScoreDistributionModel<T> {
  readonly plot: Plot;
  /**
   * Empty unless there are at least two points and a value other than 0.
   */
  readonly points: readonly SeriesPoint<T>[];
  readonly baseline: ChartLine;
  readonly labels: readonly FootLabel[];
  /** Position of the member's score, in pixels. Undefined without a score. */
  readonly markerX: number | undefined;
}

/**
 * One more than the four steps of `scoreRange`, so that the labels are at its round values.
 */
const LABELS = 5;

/** Returns a range from 0 to beyond the member's score, with steps that are multiples of 50. */
export function scoreRange(score = 0): ValueRange {
  const highest = Math.max(1.1 * score, 1_000);
  // At least a quarter of the highest value, so four steps reach it. A score of 1,200 needs 1,320:
  // a quarter is 330, the step 350, and the end 1,400.
  const step = 50 * Math.ceil(highest / 4 / 50);
  return [0, step * Math.ceil(highest / step)];
}

export function scoreDistribution<T>(
  chart: ScoreDistribution<T>,
  size: Size,
): ScoreDistributionModel<T> {
  const { xValue, yValue, score } = chart;
  const plot = plotInside(size, { top: 57, right: 1, bottom: 20 });
  const bottom = bottomOf(plot);
  const range = scoreRange(score);
  const items = chart.items.filter((item) => xValue(item) <= range[1]); // the others are beyond the axis
  const toX = scale(range, [plot.left, rightOf(plot)]);
  const toY = scale(rangeOf(items.map(yValue)), [bottom, plot.top]);
  // `items` has to follow the spread, since it replaces the unfiltered items of the chart.
  const points = seriesPoints({ ...chart, items }, toX, toY);
  return {
    plot,
    points: points.length > 1 && items.some(yValue) ? points : [],
    baseline: { from: [plot.left, bottom], to: [rightOf(plot), bottom] },
    labels: tickValues(range, LABELS).map((value) => ({
      x: toX(value),
      text: formatWholeNumber(value),
    })),
    markerX: score === undefined ? undefined : clamp(toX(score), plot.left, rightOf(plot)),
  };
}

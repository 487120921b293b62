import type { MeasureText } from '#design/measure/measure.ts';
import type { Point, Size } from '#models/size.ts';
import { labelStep } from './parts/columns.ts';
import type { FootLabel } from './parts/FootLabels.tsx';
import { footLabelWidth } from './parts/FootLabels.tsx';
import type { Plot, ValueRange } from './parts/plot.ts';
import { bottomOf, plotInside, rangeOf, rightOf, scale } from './parts/plot.ts';
import type { Guides } from './parts/valueAxis.ts';
import { axisGutter, footLines, valueAxis } from './parts/valueAxis.ts';

export interface VolumeLines<T> {
  /** The items of each line, by its name. */
  readonly series: ReadonlyMap<string, readonly T[]>;
  readonly xValue: (item: T) => number;
  /** Returns the volume in pounds. */
  readonly yValue: (item: T) => number;
  readonly xLabel: (item: T) => string;
  /** Returns the label of a tick on the axis. */
  readonly yLabel: (value: number) => string;
  /** Unit above the axis, such as "LBS". */
  readonly unitLabel: string;
  /** Returns the text of a value in the plot, such as "1,250 lbs". */
  readonly valueLabelText: (value: number) => string;
}

interface VolumePoint extends Point {
  readonly value: number;
}

interface VolumeLine {
  readonly points: readonly VolumePoint[];
  /**
   * The points that show their value, because it doesn't overlap another one. The highest point is
   * first.
   */
  readonly labeled: readonly VolumePoint[];
}

interface VolumeLinesModel {
  readonly plot: Plot;
  readonly guides: Guides;
  readonly labels: readonly FootLabel[];
  readonly lines: readonly VolumeLine[];
}

const THOUSAND = 1_000;
/** Number of intervals between the eight ticks of the axis. */
const INTERVALS = 7;

/**
 * Returns a range around all values, in steps of whole thousands. If a half or a quarter of it is
 * enough, the range is shortened.
 */
export function volumeRange(values: readonly number[]): ValueRange {
  const [min, max] = rangeOf(values.filter((value) => value > 0));
  const bottom = Math.floor(min / THOUSAND) * THOUSAND;
  const step = INTERVALS * THOUSAND;
  const height = step * Math.ceil((max - bottom) / step);
  const share = [0.25, 0.5].find((part) => max <= bottom + part * height) ?? 1;
  return [bottom, Math.min(bottom + (share * height || 1), Number.MAX_VALUE)];
}

/**
 * Returns the points whose values can be shown without overlapping. The highest one is first, and
 * the latest of several equal ones.
 */
function labeledPoints(points: readonly VolumePoint[], textWidth: number): readonly VolumePoint[] {
  const [, highest] = rangeOf(points.map(({ value }) => value));
  const peak = points.findLast(({ value }) => value === highest);
  const labeled = peak ? [peak] : [];
  for (const point of points)
    if (
      labeled.every(({ x, y }) => Math.abs(x - point.x) > textWidth || Math.abs(y - point.y) > 14)
    )
      labeled.push(point);
  return labeled;
}

export function volumeLines<T>(
  chart: VolumeLines<T>,
  size: Size,
  measureText: MeasureText,
): VolumeLinesModel {
  const { xValue, yValue } = chart;
  const series = [...chart.series.values()];
  const all = series.flat();
  const range = volumeRange(all.map(yValue));
  const axis = {
    range,
    tickCount: INTERVALS + 1,
    tickLabelText: chart.yLabel,
    wholeIn: (value: number) => value / THOUSAND,
    unitLabel: all.some(yValue) ? chart.unitLabel : undefined,
  };
  const left = axisGutter(axis, measureText);
  const plot = plotInside(size, { left, top: 25, right: 1, bottom: 32 });

  const inset = (series[0]?.length ?? 0) < 3 ? 30 : 20;
  const [first, last] = rangeOf(all.map(xValue));
  const toX = scale([first, Math.max(last, first + 1)], [left + inset, rightOf(plot) - inset]);
  const toY = scale(range, [bottomOf(plot), plot.top]);

  const longest = series.reduce<readonly T[]>(
    (longestSoFar, items) => (items.length > longestSoFar.length ? items : longestSoFar),
    [],
  );
  const label = longest[0] ? chart.xLabel(longest[0]) : '';
  const pitch = (plot.width - 2 * inset) / Math.max(longest.length - 1, 1);
  const step = labelStep(footLabelWidth(label, plot.width, measureText), pitch);
  const valueWidth = measureText(chart.valueLabelText(range[1]), 'textStyleChartTitle').width;

  const guides = valueAxis(axis, plot);
  return {
    plot,
    guides: { ...guides, lines: [...guides.lines, ...footLines(plot)] },
    labels: longest
      .filter((_, index) => index % step === 0)
      .map((item) => ({ x: toX(xValue(item)), text: chart.xLabel(item) })),
    lines: series.map((items) => {
      const points = items
        .filter((item) => yValue(item) > 0 && Number.isFinite(yValue(item)))
        .map((item) => ({ x: toX(xValue(item)), y: toY(yValue(item)), value: yValue(item) }))
        .toSorted((one, other) => one.x - other.x);
      return { points, labeled: labeledPoints(points, valueWidth) };
    }),
  };
}

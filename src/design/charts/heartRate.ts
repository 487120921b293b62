import type { HeartRateValue } from '#models/activity/heartRate.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import type { Point, Size } from '#models/size.ts';
import type { Plot, ValueRange } from './parts/plot.ts';
import { bottomOf, clamp, plotInside, rangeOf, rightOf, scale } from './parts/plot.ts';
import type { Guides } from './parts/valueAxis.ts';
import { valueGrid } from './parts/valueAxis.ts';

export interface HeartRateSeries {
  readonly samples: readonly HeartRateValue[];
  /** The timed parts of the workout, such as its sets, in order. */
  readonly segments: readonly { readonly start: DateTime; readonly end: DateTime }[];
  /** Heart rates at which the member's next zone begins. */
  readonly zoneBoundaries?: readonly number[] | undefined;
}

/** A bar from the lowest to the highest heart rate of a short period. */
interface HeartRateBar extends Point {
  readonly bottom: number;
  readonly highest: number;
  /** Seconds from the start of the workout to the middle of the period. */
  readonly seconds: number;
  readonly zone: number;
}

interface HeartRateModel {
  readonly plot: Plot;
  readonly guides: Guides;
  readonly bars: readonly HeartRateBar[];
  /** Start and end of each segment, in pixels. */
  readonly segments: readonly ValueRange[];
}

const STEP = 50;
/** Distance from one bar to the next, in pixels. */
const PITCH = 6;
const LOWEST_BAR = 4;
/** Height above the plot for the texts of the selected bar, in pixels. */
export const HEART_RATE_ROOM = 38;

/**
 * Returns a range around all heart rates, between multiples of 50 and with some room on both sides.
 */
export function heartRateRange(heartRates: readonly number[]): ValueRange {
  const [min, max] = rangeOf(heartRates);
  return [(Math.ceil(min / STEP) - 1) * STEP, (Math.floor(max / STEP) + 1) * STEP];
}

export function heartRate(chart: HeartRateSeries, size: Size): HeartRateModel {
  const { samples, segments, zoneBoundaries = [] } = chart;
  const plot = plotInside(size, { left: 30, top: HEART_RATE_ROOM, right: 1, bottom: 32 });
  const range = heartRateRange(samples.map((sample) => sample.heartRate));
  const toY = scale(range, [bottomOf(plot), plot.top]);
  const [start, end] = [segments[0]?.start ?? 0, segments.at(-1)?.end ?? 0];
  const toX = scale([start, end], [plot.left, rightOf(plot)]);

  const count = Math.floor((plot.width - 2) / PITCH);
  const length = (end - start) / count;
  const valuesByInterval = new Map<number, number[]>();
  for (const { timestamp, heartRate: value } of samples) {
    const index = Math.max(Math.ceil((timestamp - start) / length) - 1, 0);
    if (index < count && length > 0)
      valuesByInterval.set(index, [...(valuesByInterval.get(index) ?? []), value]);
  }

  return {
    plot,
    guides: valueGrid(
      {
        range,
        intervals: Math.min((range[1] - range[0]) / STEP, 10), // a broken sensor could cause many more
        tickLabelText: (value) => String(Math.trunc(value)),
        hasLines: true,
      },
      plot,
    ),
    bars: [...valuesByInterval]
      .toSorted(([one], [other]) => one - other)
      .map(([index, values]) => {
        const [lowest, highest] = rangeOf(values);
        const missing = Math.max(LOWEST_BAR - (toY(lowest) - toY(highest)), 0);
        const middle = (index + 0.5) * length;
        const zone = zoneBoundaries.findIndex((boundary) => boundary >= highest);
        return {
          x: toX(start + middle),
          y: toY(highest) - missing / 2,
          bottom: toY(lowest) + missing / 2,
          highest,
          seconds: middle / 1_000_000,
          zone: clamp(zone < 0 ? zoneBoundaries.length : zone, 1, 5),
        };
      }),
    segments: segments.map((segment) => [toX(segment.start), toX(segment.end)]),
  };
}

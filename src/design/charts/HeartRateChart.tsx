/*
 * Draws heart-rate samples as thin rounded bars over guide lines, with a short strip at the foot
 * for each segment. `heartRate` turns the series and the size into positions, and the function
 * inside `Chart` only draws them. Bars and scrub points share one order, so the index that `Scrub`
 * passes to `textsOf` must be looked up in `bars`, not in `samples`. Without bars there is no
 * `Scrub`.
 */
import { formatClockDuration } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { HeartRateSeries } from './heartRate.ts';
import { HEART_RATE_ROOM, heartRate } from './heartRate.ts';
import css from './HeartRateChart.module.css';
import { Chart } from './parts/Chart.tsx';
import { GuideLayer } from './parts/GuideLayer.tsx';
import { Layer } from './parts/Layer.tsx';
import { bottomOf } from './parts/plot.ts';
import { Scrub } from './parts/Scrub.tsx';
import { summaryOf } from './parts/summaryOf.ts';

interface HeartRateChartProps extends HeartRateSeries {
  /** Name of the values for screen readers, such as "Heart Rate". */
  readonly label: string;
  readonly height: number;
}

/**
 * Width of a bar, which is centered on its `x`: at 10 it covers 8 to 12. Half of it also rounds
 * the ends. The strips of the segments are inset by 1.5 on both sides, so one from 10 to 50 is
 * drawn from 11.5 to 48.5. Their width never falls below 1, which keeps very short segments
 * visible.
 */
const WIDTH = 4;

/** The member's heart rate during a workout, in the colors of the heart-rate zones. */
export const HeartRateChart = (chart: HeartRateChartProps) => (
  <Chart
    label={summaryOf(
      chart.label,
      chart.samples.map((sample) => sample.heartRate),
      progressTexts.valueBpm,
    )}
    height={chart.height}
    layout={(size) => heartRate(chart, size)}
  >
    {({ plot, guides, bars, segments }) => (
      <>
        <GuideLayer guides={guides} />
        <Layer entrance="reveal">
          {bars.map(({ x, y, bottom, zone }) => (
            <rect
              key={x}
              x={x - WIDTH / 2}
              y={y}
              width={WIDTH}
              height={bottom - y}
              rx={WIDTH / 2}
              fill={`var(--orange${zone})`}
            />
          ))}
        </Layer>
        <Layer>
          {segments.map(([from, to], index) => (
            <rect
              key={index}
              className={css.segment}
              x={from + 1.5}
              y={bottomOf(plot) - 1}
              width={Math.max(to - from - 3, 1)}
              height={2}
              rx={1}
            />
          ))}
        </Layer>
        {bars.length > 0 && (
          <Scrub
            label={chart.label}
            plot={plot}
            points={bars.map(({ x }) => ({ x }))}
            room={HEART_RATE_ROOM}
            textsOf={(index) => ({
              title: formatClockDuration(bars[index]!.seconds),
              value: progressTexts.valueBpm(bars[index]!.highest),
            })}
          />
        )}
      </>
    )}
  </Chart>
);

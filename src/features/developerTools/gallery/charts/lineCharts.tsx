/*
 * Maps the names of line charts, and of a few related ones, to functions that build them from the
 * caller's sample items. The items have just a position and a value, so the functions derive what
 * a chart needs: dates, a bell curve, series by workout, or heart rates over time. The formulas
 * use no random numbers, so the same items give the same data.
 */
import { HeartRateChart } from '#design/charts/HeartRateChart.tsx';
import { SteppedRangeLineChart } from '#design/charts/SteppedRangeLineChart.tsx';
import { StrengthScoreDistributionChart } from '#design/charts/StrengthScoreDistributionChart.tsx';
import { TimeSeriesLineChart } from '#design/charts/TimeSeriesLineChart.tsx';
import { VolumeLineChart } from '#design/charts/VolumeLineChart.tsx';
import { WeeklyMetricBarChart } from '#design/charts/WeeklyMetricBarChart.tsx';
import { WeeklyMetricLineChart } from '#design/charts/WeeklyMetricLineChart.tsx';
import { formatPounds, formatWholeNumber } from '#l10n/format.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { minutes, plus, seconds } from '#models/kernel/dateTime.ts';
import type { Charts, SampleItem } from '../ChartSamples.tsx';

/**
 * Shared by the first two charts. Using the index as x puts the points at equal distances.
 */
const score = {
  label: 'Strength Score',
  xValue: ({ index }: SampleItem) => index,
  yValue: ({ value }: SampleItem) => value,
};
/**
 * The heart rate samples and segments are both counted from this moment, so they line up. Samples
 * are 30 seconds apart, so item 16 falls on minute 8, where the second segment starts. Segments
 * last 7 minutes and start every 8, which leaves a gap of one minute.
 */
const begin = 0 as DateTime;

/**
 * The density chart spreads the items from 0 to 1,000 and ignores the size of their values: the
 * curve is 1 in the middle and about 0.002 at the ends. `Math.max(…, 1)` avoids a division by 0
 * for a single item, and 0 or NaN is passed on unchanged. The program chart deals the first 18
 * items out to three workouts: item 7 belongs to 'Workout 2' at x = 2, labeled 'WEEK 3'.
 */
export const lineCharts: Charts = {
  'Line Chart': (items) => (
    <SteppedRangeLineChart
      {...score}
      items={items}
      height={200}
      xLabel={({ index }) => `12/${index + 1}/26`}
      yLabel={formatWholeNumber}
      step={20}
      emptyText="Complete more workouts to see your strength score change over time."
    />
  ),
  'Strength Score Linear Chart': (items) => (
    <TimeSeriesLineChart {...score} items={items} height={120} valueText={formatWholeNumber} />
  ),
  'Density Line Chart': (items) => (
    <StrengthScoreDistributionChart
      label="Strength Score"
      height={150}
      items={items}
      xValue={({ index }) => (1_000 * index) / Math.max(items.length - 1, 1)}
      yValue={({ index, value }) =>
        value && Math.exp(-((index / Math.max(items.length - 1, 1) - 0.5) ** 2) / 0.04)
      }
      score={items.length > 1 ? 620 : undefined}
      avatar={
        <div style={{ height: 37, borderRadius: '50%', background: 'var(--seriesColor1)' }} />
      }
    />
  ),
  'Program Overview Chart': (all) => (
    <VolumeLineChart
      label="Volume"
      height={225}
      series={
        new Map(
          [0, 1, 2].map((workout) => [
            `Workout ${workout + 1}`,
            all.filter(({ index }) => index < 18 && index % 3 === workout),
          ]),
        )
      }
      xValue={({ index }) => Math.floor(index / 3)}
      yValue={({ value }) => 6 * value}
      xLabel={({ index }) => `WEEK ${Math.floor(index / 3) + 1}`}
      yLabel={formatWholeNumber}
      unitLabel="LBS"
      valueLabelText={formatPounds}
      emptyText="No workouts completed"
    />
  ),
  'Metrics Progress Charts': (items) => {
    // A missing value given as NaN becomes a score of 0 here, for both charts below.
    const scores = items.map(({ value }) => ({ score: value || 0 }));
    // The bars get the last eight scores, or all of them if there are fewer, while the line gets
    // the whole list. `today` is the same constant for both instead of the current date.
    return (
      <>
        <WeeklyMetricBarChart
          label="Volume"
          height={200}
          kind="focusArea"
          scores={scores.slice(-8)}
          targets={[{ lowRange: 900, highRange: 1_100 }]}
          today="2026-12-30"
          unitText={() => 'lbs'}
        />
        <WeeklyMetricLineChart
          label="Volume"
          height={200}
          kind="interest"
          scores={scores}
          today="2026-12-30"
        />
      </>
    );
  },
  'Heart Rate Chart': (items) => (
    <HeartRateChart
      label="Heart Rate"
      height={230}
      samples={items.map(({ index, value }) => ({
        timestamp: plus(begin, seconds(30 * index)),
        heartRate: 90 + (value % 97),
        isStalled: false,
      }))}
      segments={[0, 8, 16, 24].map((minute) => ({
        start: plus(begin, minutes(minute)),
        end: plus(begin, minutes(minute + 7)),
      }))}
      zoneBoundaries={[95, 114, 133, 152, 171]}
    />
  ),
};

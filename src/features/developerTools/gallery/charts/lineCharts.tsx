import { HeartRateChart } from '#design/charts/HeartRateChart.tsx';
import { SteppedRangeLineChart } from '#design/charts/SteppedRangeLineChart.tsx';
import { TimeSeriesLineChart } from '#design/charts/TimeSeriesLineChart.tsx';
import { formatWholeNumber } from '#l10n/format.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { minutes, plus, seconds } from '#models/kernel/dateTime.ts';
import type { Charts, SampleItem } from '../ChartSamples.tsx';

const score = {
  label: 'Strength Score',
  xValue: ({ at }: SampleItem) => at,
  yValue: ({ value }: SampleItem) => value,
};
const begin = 0 as DateTime;

export const lineCharts: Charts = {
  'Line Chart': (items) => (
    <SteppedRangeLineChart
      {...score}
      items={items}
      height={200}
      xLabel={({ at }) => `12/${at + 1}/26`}
      yLabel={formatWholeNumber}
      step={20}
      emptyText="Complete more workouts to see your strength score change over time."
    />
  ),
  'Strength Score Linear Chart': (items) => (
    <TimeSeriesLineChart {...score} items={items} height={120} valueText={formatWholeNumber} />
  ),
  'Heart Rate Chart': (items) => (
    <HeartRateChart
      label="Heart Rate"
      height={230}
      samples={items.map(({ at, value }) => ({
        timestamp: plus(begin, seconds(30 * at)),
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

import { Chart } from './parts/Chart.tsx';
import { LineLayer } from './parts/LineLayer.tsx';
import type { Series } from './parts/smoothLine.ts';
import { summaryOf } from './parts/summaryOf.ts';
import { timeSeriesLine } from './timeSeriesLine.ts';

interface TimeSeriesLineChartProps<T> extends Series<T> {
  /** Name of the values for screen readers, such as "Strength Score". */
  readonly label: string;
  readonly height: number;
  readonly valueText: (value: number) => string;
}

/** A line that shows how a value has changed, without axes or interaction. */
export const TimeSeriesLineChart = <T,>(chart: TimeSeriesLineChartProps<T>) => (
  <Chart
    label={summaryOf(chart.label, chart.items.map(chart.yValue), chart.valueText)}
    height={chart.height}
    layout={(size) => timeSeriesLine(chart, size)}
  >
    {({ plot, points }) => <LineLayer points={points} plot={plot} width={3} />}
  </Chart>
);

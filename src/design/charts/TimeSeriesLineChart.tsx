import { Chart } from './parts/Chart.tsx';
import { LineLayer } from './parts/LineLayer.tsx';
import type { Series } from './parts/smoothLine.ts';
import { summaryOf } from './parts/summaryOf.ts';
import { timeSeriesLine } from './timeSeriesLine.ts';

interface TimeSeriesLineChartProps<T> extends Series<T> {
  /** What its values are: "Strength Score". */
  readonly label: string;
  readonly height: number;
  readonly valueText: (value: number) => string;
}

/** The course of a value at a glance: a line without axes, and without anything to tap. */
export const TimeSeriesLineChart = <T,>(chart: TimeSeriesLineChartProps<T>) => (
  <Chart
    label={summaryOf(chart.label, chart.items.map(chart.yValue), chart.valueText)}
    height={chart.height}
    layout={(size) => timeSeriesLine(chart, size)}
  >
    {({ plot, points }) => <LineLayer points={points} plot={plot} width={3} />}
  </Chart>
);

import { formatWholeNumber } from '#l10n/format.ts';
import { Chart } from './parts/Chart.tsx';
import { LineLayer } from './parts/LineLayer.tsx';
import { bottomOf } from './parts/plot.ts';
import { summaryOf } from './parts/summaryOf.ts';
import { WeekFrame } from './parts/WeekFrame.tsx';
import { weekTexts, weeklyLine } from './weeklyMetric.ts';
import type { WeeklyMetricChartProps } from './WeeklyMetricBarChart.tsx';

/** A line that shows how the member's weekly scores have changed over many weeks. */
export const WeeklyMetricLineChart = (chart: WeeklyMetricChartProps) => (
  <Chart
    label={summaryOf(
      chart.label,
      chart.scores.map(({ score }) => score),
      formatWholeNumber,
    )}
    height={chart.height}
    layout={(size, measureText) => weeklyLine(chart, size, measureText)}
  >
    {({ plot, ticks, labels, points }) => (
      <WeekFrame
        label={chart.label}
        plot={plot}
        ticks={ticks}
        labels={labels}
        weeks={points.map(({ x }) => ({ x, y: bottomOf(plot) }))}
        textsOf={(week) => weekTexts(chart, week)}
      >
        {() => (
          <LineLayer
            points={points}
            plot={plot}
            color={`var(--goalColor-${chart.kind})`}
            tint={0.1}
          />
        )}
      </WeekFrame>
    )}
  </Chart>
);

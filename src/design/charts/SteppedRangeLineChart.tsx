import { Chart } from './parts/Chart.tsx';
import { EmptyText } from './parts/EmptyText.tsx';
import { FootLabels, footLabelSize } from './parts/FootLabels.tsx';
import { GuideLayer } from './parts/GuideLayer.tsx';
import { LineLayer } from './parts/LineLayer.tsx';
import { bottomOf } from './parts/plot.ts';
import { Scrub } from './parts/Scrub.tsx';
import { summaryOf } from './parts/summaryOf.ts';
import type { SteppedRangeLine } from './steppedRangeLine.ts';
import { SCRUB_ROOM, steppedRangeLine } from './steppedRangeLine.ts';

interface SteppedRangeLineChartProps<T> extends SteppedRangeLine<T> {
  /** Name of the values for screen readers, such as "Strength Score". */
  readonly label: string;
  readonly height: number;
  /** Shown in place of the line if there are fewer than two points. */
  readonly emptyText: string;
}

/** A line that shows how a value has changed over time. The latest point is selected at first. */
export function SteppedRangeLineChart<T>(chart: SteppedRangeLineChartProps<T>) {
  const { label, items, xLabel, yLabel, yValue } = chart;
  return (
    <Chart
      label={summaryOf(label, items.map(yValue), yLabel)}
      height={chart.height}
      layout={(size, measureText) => steppedRangeLine(chart, size, measureText)}
    >
      {({ plot, guides, points, endLabels }) => (
        <>
          <LineLayer points={points} plot={plot} />
          <GuideLayer guides={guides} />
          <FootLabels
            labels={endLabels}
            top={bottomOf(plot) + 10}
            size={footLabelSize(plot.width)}
          />
          {points.length > 0 ? (
            <Scrub
              label={label}
              plot={plot}
              points={points}
              room={SCRUB_ROOM}
              textsOf={(index) => {
                const { item } = points[index]!;
                return { title: xLabel(item), value: yLabel(yValue(item)) };
              }}
            />
          ) : (
            <EmptyText plot={plot} text={chart.emptyText} />
          )}
        </>
      )}
    </Chart>
  );
}

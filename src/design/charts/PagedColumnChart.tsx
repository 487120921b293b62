import type { PagedColumns } from './pagedColumns.ts';
import { pagedColumns } from './pagedColumns.ts';
import { Chart } from './parts/Chart.tsx';
import type { ColumnChartProps } from './parts/columns.ts';
import { ColumnStrip } from './parts/ColumnStrip.tsx';
import { EmptyText } from './parts/EmptyText.tsx';
import { GuideLayer } from './parts/GuideLayer.tsx';
import { summaryOf } from './parts/summaryOf.ts';
import { useSelection } from './parts/useSelection.ts';

interface PagedColumnChartProps<T> extends ColumnChartProps, PagedColumns<T> {
  /** Whether a tapped column may be chosen. */
  readonly onBarSelected?: ((item: T) => boolean) | undefined;
}

/** Columns in groups, such as the workouts of each week, through which a finger leads. */
export function PagedColumnChart<T>(chart: PagedColumnChartProps<T>) {
  const { label, valueLabelText } = chart;
  const items = [...chart.series.values()].flat();
  const values = items.map((item) => chart.yValue(item));
  const [selectedIndex, select] = useSelection(chart.selectedIndex, items.length);
  return (
    <Chart
      label={summaryOf(label, values, valueLabelText)}
      height={chart.height}
      layout={(size, measureText) => pagedColumns(chart, size, measureText)}
    >
      {(model) => (
        <>
          <GuideLayer guides={model.guides} />
          {!values.some(Boolean) && <EmptyText plot={model.plot} text={chart.emptyText} />}
          <ColumnStrip
            label={label}
            model={model}
            start="left"
            hasDots
            bubbleTestKey="e2e:grouped-column-chart-bar-label"
            labels={model.labels}
            textsOf={(index) => ({
              title: chart.titleText(items[index]!),
              value: valueLabelText(values[index]!),
            })}
            selectedIndex={selectedIndex}
            canSelect={(index) => chart.onBarSelected?.(items[index]!) ?? true}
            onSelect={select}
          />
        </>
      )}
    </Chart>
  );
}

import type { PagedColumns } from './pagedColumns.ts';
import { pagedColumns } from './pagedColumns.ts';
import { ColumnPlot } from './parts/ColumnPlot.tsx';
import type { ColumnChartProps } from './parts/columns.ts';

interface PagedColumnChartProps<T> extends ColumnChartProps, PagedColumns<T> {
  /** Called when a column is tapped. Returns true if the column can be selected. */
  readonly onBarSelected?: ((item: T) => boolean) | undefined;
}

/** Columns in groups, such as the workouts of each week. The member can scroll through them. */
export function PagedColumnChart<T>(chart: PagedColumnChartProps<T>) {
  const items = [...chart.series.values()].flat();
  return (
    <ColumnPlot
      chart={chart}
      items={items}
      layout={(size, measureText) => pagedColumns(chart, size, measureText)}
      start="left"
      hasDots
      bubbleTestKey="e2e:grouped-column-chart-bar-label"
      canSelect={(index) => chart.onBarSelected?.(items[index]!) ?? true}
    />
  );
}

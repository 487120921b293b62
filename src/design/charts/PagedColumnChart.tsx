import type { PagedColumns } from './pagedColumns.ts';
import { pagedColumns } from './pagedColumns.ts';
import { ColumnPlot } from './parts/ColumnPlot.tsx';
import type { ColumnChartProps } from './parts/columns.ts';

interface PagedColumnChartProps<T> extends ColumnChartProps, PagedColumns<T> {
  /** Whether a tapped column may be chosen. */
  readonly onBarSelected?: ((item: T) => boolean) | undefined;
}

/** Columns in groups, such as the workouts of each week, through which a finger leads. */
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

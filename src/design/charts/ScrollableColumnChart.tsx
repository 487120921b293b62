import type { IconNode } from 'lucide';
import { ColumnPlot } from './parts/ColumnPlot.tsx';
import type { ColumnChartProps } from './parts/columns.ts';
import type { ScrollableColumns } from './scrollableColumns.ts';
import { scrollableColumns } from './scrollableColumns.ts';

interface ScrollableColumnChartProps<T> extends ColumnChartProps, ScrollableColumns<T> {
  readonly onBarTap?: ((index: number) => void) | undefined;
  /** Called when the member scrolls near the oldest item. Pass `loadMore` of `usePagination`. */
  readonly onNearEnd?: (() => void) | undefined;
  /** Returns the icon above a column, such as for a record. */
  readonly iconOf?: ((item: T) => IconNode | undefined) | undefined;
}

/**
 * A chart with a column for each item, the newest at the right. The member can scroll to older
 * ones.
 */
export const ScrollableColumnChart = <T,>(chart: ScrollableColumnChartProps<T>) => (
  <ColumnPlot
    chart={chart}
    items={chart.items}
    layout={(size, measureText) => scrollableColumns(chart, size, measureText)}
    start="right"
    textsOf={(item, index, { labeled }) => ({
      label: labeled.get(index),
      icon: chart.iconOf?.(item),
    })}
    onSelect={chart.onBarTap}
    onNearEnd={chart.onNearEnd}
  />
);

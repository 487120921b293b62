import type { IconNode } from 'lucide';
import { ColumnPlot } from './parts/ColumnPlot.tsx';
import type { ColumnChartProps } from './parts/columns.ts';
import type { ScrollableColumns } from './scrollableColumns.ts';
import { scrollableColumns } from './scrollableColumns.ts';

interface ScrollableColumnChartProps<T> extends ColumnChartProps, ScrollableColumns<T> {
  readonly onBarTap?: ((index: number) => void) | undefined;
  /** Loads older items: `loadMore` of `usePages`. */
  readonly onNearEnd?: (() => void) | undefined;
  /** Stands above some columns, such as those of a record. */
  readonly iconOf?: ((item: T) => IconNode | undefined) | undefined;
}

/** A column for each item, from the newest at the right to as far back as a finger wants to go. */
export const ScrollableColumnChart = <T,>(chart: ScrollableColumnChartProps<T>) => (
  <ColumnPlot
    chart={chart}
    items={chart.items}
    layout={(size, measureText) => scrollableColumns(chart, size, measureText)}
    start="right"
    textsOf={(item, index, { labelled }) => ({
      label: labelled.get(index),
      icon: chart.iconOf?.(item),
    })}
    onSelect={chart.onBarTap}
    onNearEnd={chart.onNearEnd}
  />
);

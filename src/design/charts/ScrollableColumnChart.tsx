import type { IconNode } from 'lucide';
import { Chart } from './parts/Chart.tsx';
import type { ColumnChartProps } from './parts/columns.ts';
import { ColumnStrip } from './parts/ColumnStrip.tsx';
import { EmptyText } from './parts/EmptyText.tsx';
import { GuideLayer } from './parts/GuideLayer.tsx';
import { summaryOf } from './parts/summaryOf.ts';
import { useSelection } from './parts/useSelection.ts';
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
export function ScrollableColumnChart<T>(chart: ScrollableColumnChartProps<T>) {
  const { items, label, yValue, valueLabelText } = chart;
  const [selectedIndex, select] = useSelection(chart.selectedIndex, items.length);
  const values = items.map((item) => yValue(item));
  return (
    <Chart
      label={summaryOf(label, values, valueLabelText)}
      height={chart.height}
      layout={(size, measureText) => scrollableColumns(chart, size, measureText)}
    >
      {(model) => (
        <>
          <GuideLayer guides={model.guides} />
          {!values.some(Boolean) && <EmptyText plot={model.plot} text={chart.emptyText} />}
          <ColumnStrip
            label={label}
            model={model}
            start="right"
            textsOf={(index) => ({
              title: chart.titleText(items[index]!),
              value: valueLabelText(values[index]!),
              label: model.labels.get(index),
              icon: chart.iconOf?.(items[index]!),
            })}
            selectedIndex={selectedIndex}
            onSelect={(index) => {
              chart.onBarTap?.(index);
              select(index);
            }}
            onNearEnd={chart.onNearEnd}
          />
        </>
      )}
    </Chart>
  );
}

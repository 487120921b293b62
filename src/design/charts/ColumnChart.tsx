import css from './ColumnChart.module.css';
import type { FittedColumns } from './fittedColumns.ts';
import { fittedColumns } from './fittedColumns.ts';
import { ColumnPlot } from './parts/ColumnPlot.tsx';
import type { ColumnChartProps } from './parts/columns.ts';
import { Layer } from './parts/Layer.tsx';
import { bottomOf } from './parts/plot.ts';

interface FittedColumnChartProps<T> extends ColumnChartProps, FittedColumns<T> {
  /** Above the value of the chosen column, unless it has an own title there. */
  readonly titleText: (item: T) => string;
  readonly valueLabelText: (value: number) => string;
  /** Titles that some columns have earned: `{ 3: 'BEST DAY' }`. */
  readonly labelOverrides?: Readonly<Record<number, string>> | undefined;
}

/** A column for each part of a period, all in sight at once. */
export const ColumnChart = <T,>(chart: FittedColumnChartProps<T>) => (
  <ColumnPlot
    chart={chart}
    items={chart.items}
    layout={(size, measureText) => fittedColumns(chart, size, measureText)}
    start="left"
    textsOf={(item, index, { labelled }) => {
      const title = chart.labelOverrides?.[index];
      return {
        ...(title !== undefined && { title, isTitleBold: true }),
        ...(labelled.has(index) && {
          label: chart.labelText(item),
          labelAbove: chart.secondLineText?.(item),
        }),
      };
    }}
  >
    {({ plot, columns, barWidth }) => (
      <Layer>
        {columns
          .filter(({ top }) => top < bottomOf(plot))
          .map(({ x, top }) => (
            <circle key={x} cx={plot.left + x + barWidth / 2} cy={top} r={3} className={css.dot} />
          ))}
      </Layer>
    )}
  </ColumnPlot>
);

import css from './ColumnChart.module.css';
import type { FittedColumns } from './fittedColumns.ts';
import { fittedColumns } from './fittedColumns.ts';
import { ColumnPlot } from './parts/ColumnPlot.tsx';
import type { ColumnChartProps } from './parts/columns.ts';
import { Layer } from './parts/Layer.tsx';
import { bottomOf } from './parts/plot.ts';

interface FittedColumnChartProps<T> extends ColumnChartProps, FittedColumns<T> {
  /**
   * Returns the text above the value of the selected column, unless it has a title in
   * `labelOverrides`.
   */
  readonly titleText: (item: T) => string;
  readonly valueLabelText: (value: number) => string;
  /** Special titles of some columns, by index: `{ 3: 'BEST DAY' }`. */
  readonly labelOverrides?: Readonly<Record<number, string>> | undefined;
}

/** A chart with a column for each part of a period. All columns are visible at once. */
export const ColumnChart = <T,>(chart: FittedColumnChartProps<T>) => (
  <ColumnPlot
    chart={chart}
    items={chart.items}
    layout={(size, measureText) => fittedColumns(chart, size, measureText)}
    start="left"
    textsOf={(item, index, { labeled }) => {
      const title = chart.labelOverrides?.[index];
      return {
        ...(title !== undefined && { title, isTitleBold: true }),
        ...(labeled.has(index) && {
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

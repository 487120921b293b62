import css from './ColumnChart.module.css';
import type { FittedColumns } from './fittedColumns.ts';
import { fittedColumns } from './fittedColumns.ts';
import { Chart } from './parts/Chart.tsx';
import type { ColumnChartProps } from './parts/columns.ts';
import { ColumnStrip } from './parts/ColumnStrip.tsx';
import { EmptyText } from './parts/EmptyText.tsx';
import { GuideLayer } from './parts/GuideLayer.tsx';
import { Layer } from './parts/Layer.tsx';
import { bottomOf } from './parts/plot.ts';
import { summaryOf } from './parts/summaryOf.ts';
import { useSelection } from './parts/useSelection.ts';

interface FittedColumnChartProps<T> extends ColumnChartProps, FittedColumns<T> {
  /** Above the value of the chosen column, unless it has an own title there. */
  readonly titleText: (item: T) => string;
  readonly valueLabelText: (value: number) => string;
  /** Titles that some columns have earned: `{ 3: 'BEST DAY' }`. */
  readonly labelOverrides?: Readonly<Record<number, string>> | undefined;
}

/** A column for each part of a period, all in sight at once. */
export function ColumnChart<T>(chart: FittedColumnChartProps<T>) {
  const { items, label, labelOverrides, secondLineText, valueLabelText } = chart;
  const [selectedIndex, select] = useSelection(chart.selectedIndex, items.length);
  const values = items.map((item) => chart.yValue(item));
  return (
    <Chart
      label={summaryOf(label, values, valueLabelText)}
      height={chart.height}
      layout={(size, measureText) => fittedColumns(chart, size, measureText)}
    >
      {(model) => (
        <>
          {!values.some(Boolean) && <EmptyText plot={model.plot} text={chart.emptyText} />}
          <Layer>
            {model.columns
              .filter(({ top }) => top < bottomOf(model.plot))
              .map(({ x, top }) => (
                <circle
                  key={x}
                  cx={model.plot.left + x + model.barWidth / 2}
                  cy={top}
                  r={3}
                  className={css.dot}
                />
              ))}
          </Layer>
          <GuideLayer guides={model.guides} />
          <ColumnStrip
            label={label}
            model={model}
            start="left"
            textsOf={(index) => {
              const item = items[index]!;
              return {
                title: labelOverrides?.[index] ?? chart.titleText(item),
                isTitleBold: labelOverrides?.[index] !== undefined,
                value: valueLabelText(values[index]!),
                ...(model.labelled.has(index) && {
                  label: chart.labelText(item),
                  labelAbove: secondLineText?.(item),
                }),
              };
            }}
            selectedIndex={selectedIndex}
            onSelect={select}
          />
        </>
      )}
    </Chart>
  );
}

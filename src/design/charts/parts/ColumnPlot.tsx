import type { ReactNode } from 'react';
import type { MeasureText } from '#design/measure/measure.ts';
import type { Size } from '#models/size.ts';
import { Chart } from './Chart.tsx';
import type { ColumnChartProps, ColumnValues } from './columns.ts';
import type { ColumnStripModel, ColumnStripProps, ColumnTexts } from './ColumnStrip.tsx';
import { ColumnStrip } from './ColumnStrip.tsx';
import { EmptyText } from './EmptyText.tsx';
import { GuideLayer } from './GuideLayer.tsx';
import { summaryOf } from './summaryOf.ts';
import { useSelection } from './useSelection.ts';
import type { Guides } from './valueAxis.ts';

interface ColumnPlotProps<T, Model> extends Pick<
  ColumnStripProps,
  'start' | 'hasDots' | 'bubbleTestKey' | 'canSelect' | 'onNearEnd'
> {
  readonly chart: ColumnChartProps &
    Pick<ColumnValues<T>, 'yValue' | 'titleText' | 'valueLabelText'>;
  readonly items: readonly T[];
  readonly layout: (size: Size, measureText: MeasureText) => Model;
  /** What a column says beside its title and its value, or in place of them. */
  readonly textsOf?: ((item: T, index: number, model: Model) => Partial<ColumnTexts>) | undefined;
  readonly onSelect?: ((index: number) => void) | undefined;
  /** Draws what lies behind the columns. */
  readonly children?: ((model: Model) => ReactNode) | undefined;
}

/** All that charts of columns have in common: their axes, the columns, and a text if all are 0. */
export function ColumnPlot<T, Model extends ColumnStripModel & { readonly guides: Guides }>({
  chart,
  items,
  layout,
  textsOf,
  onSelect,
  children,
  ...strip
}: ColumnPlotProps<T, Model>) {
  const { label, height, yValue, titleText, valueLabelText, emptyText } = chart;
  const [selectedIndex, select] = useSelection(chart.selectedIndex, items.length);
  const values = items.map((item) => yValue(item));
  return (
    <Chart label={summaryOf(label, values, valueLabelText)} height={height} layout={layout}>
      {(model) => (
        <>
          {!values.some(Boolean) && <EmptyText plot={model.plot} text={emptyText} />}
          {children?.(model)}
          <GuideLayer guides={model.guides} />
          <ColumnStrip
            {...strip}
            label={label}
            model={model}
            textsOf={(index) => {
              const item = items[index]!;
              const texts = { title: titleText(item), value: valueLabelText(values[index]!) };
              return { ...texts, ...textsOf?.(item, index, model) };
            }}
            selectedIndex={selectedIndex}
            onSelect={(index) => {
              onSelect?.(index);
              select(index);
            }}
          />
        </>
      )}
    </Chart>
  );
}

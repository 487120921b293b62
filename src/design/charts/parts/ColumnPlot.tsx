/*
 * Joins the frame, the guides and the scrolling strip into one chart, and holds its selection. The
 * frame measures itself and calls `layout`, and the resulting model is passed to all layers, which
 * are stacked in the order they are written: empty text, custom content, guides, columns. Items
 * and columns are matched by index alone, so a layout must return exactly one column per item, in
 * the same order. Props that aren't used here go to the strip unchanged.
 */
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
  /**
   * Only what the texts and the summary need. Grouping and axis options concern the layout, which
   * the caller supplies.
   */
  readonly chart: ColumnChartProps &
    Pick<ColumnValues<T>, 'yValue' | 'titleText' | 'valueLabelText'>;
  readonly items: readonly T[];
  readonly layout: (size: Size, measureText: MeasureText) => Model;
  /** Returns more texts of a column, or replacements for its title and value. */
  readonly textsOf?: ((item: T, index: number, model: Model) => Partial<ColumnTexts>) | undefined;
  /**
   * Called only for a real change: the strip ignores taps on the selected column, beside the
   * columns, or where `canSelect` returns false.
   */
  readonly onSelect?: ((index: number) => void) | undefined;
  /** Renders content behind the columns. */
  readonly children?: ((model: Model) => ReactNode) | undefined;
}

/** The common part of all column charts: axes, columns, and a text if all values are 0. */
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
  // Shared by the summary, the texts and the check for an empty chart. That check also holds for
  // an empty list.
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
              // Exists as long as the layout keeps to one column per item, since the strip only
              // asks for indexes of its columns.
              const item = items[index]!;
              const texts = { title: titleText(item), value: valueLabelText(values[index]!) };
              // Later keys win, so a title or value from `textsOf` replaces the default, while
              // labels and icons are added.
              return { ...texts, ...textsOf?.(item, index, model) };
            }}
            selectedIndex={selectedIndex}
            onSelect={(index) => {
              // The caller is told first, before the selection changes here.
              onSelect?.(index);
              select(index);
            }}
          />
        </>
      )}
    </Chart>
  );
}

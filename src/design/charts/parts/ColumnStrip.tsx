import type { IconNode } from 'lucide';
import { lightImpactHaptic } from '#host/haptics.ts';
import { ChartScroller } from './ChartScroller.tsx';
import { ColumnLayer } from './ColumnLayer.tsx';
import { bubbleScale } from './columns.ts';
import type { FootLabel } from './FootLabels.tsx';
import { FootLabels, footLabelSize } from './FootLabels.tsx';
import type { Plot } from './plot.ts';
import { bottomOf } from './plot.ts';
import { PointSlider } from './PointSlider.tsx';
import { ValueBubble } from './ValueBubble.tsx';

export interface ColumnTexts {
  /** Shown above the value in the bubble. Also the name of the column for screen readers. */
  readonly title: string;
  /** True for a special title, such as "BEST DAY". */
  readonly isTitleBold?: boolean | undefined;
  readonly value: string;
  /** Shown below the column. */
  readonly label?: string | undefined;
  /** A smaller line above the label. */
  readonly labelAbove?: string | undefined;
  readonly icon?: IconNode | undefined;
}

/** The layout of columns that can be wider than the chart. */
export interface ColumnStripModel {
  readonly plot: Plot;
  readonly contentWidth: number;
  readonly barWidth: number;
  /** Left edge and top of each column in the scrolled content, in pixels. */
  readonly columns: readonly { readonly x: number; readonly top: number }[];
  /** Distance between the baseline and the labels, in pixels. */
  readonly labelGap?: number;
  /** Distance between a column and its bubble, in pixels. */
  readonly bubbleGap?: number;
  /** Replaces the labels of the columns. */
  readonly labels?: readonly FootLabel[];
}

export interface ColumnStripProps {
  readonly label: string;
  readonly model: ColumnStripModel;
  readonly start: 'left' | 'right';
  /** Only called for columns that are rendered. */
  readonly textsOf: (index: number) => ColumnTexts;
  /** True if columns without height are shown as dots, and not left out. */
  readonly hasDots?: boolean | undefined;
  readonly selectedIndex: number | undefined;
  readonly bubbleTestKey?: string | undefined;
  readonly canSelect?: ((index: number) => boolean) | undefined;
  readonly onSelect: (index: number) => void;
  readonly onNearEnd?: (() => void) | undefined;
}

/** Space on both sides of the selected column that stays visible for its bubble, in pixels. */
const SIDE = 24;
/** Maximum distance between a tap and the column that it selects, in pixels. */
const REACH = 22;

/** Columns with their labels, and the bubble of the selected one. They scroll together. */
export function ColumnStrip({
  label,
  model: { plot, contentWidth, barWidth, columns, labelGap = 6, bubbleGap = 4, labels },
  start,
  textsOf,
  hasDots,
  selectedIndex,
  bubbleTestKey,
  canSelect,
  onSelect,
  onNearEnd,
}: ColumnStripProps) {
  const bottom = bottomOf(plot);
  const chosen = selectedIndex === undefined ? undefined : columns[selectedIndex];
  const choose = (index: number) => {
    if (index === selectedIndex || !columns[index] || canSelect?.(index) === false) return;
    lightImpactHaptic();
    onSelect(index);
  };
  const indexAt = (x: number) => {
    const distances = columns.map((column) => Math.abs(column.x + barWidth / 2 - x));
    const nearest = Math.min(...distances);
    return nearest <= barWidth / 2 + REACH ? distances.indexOf(nearest) : -1;
  };

  return (
    <ChartScroller
      left={plot.left}
      width={plot.width}
      contentWidth={contentWidth}
      start={start}
      target={chosen && [chosen.x - SIDE, chosen.x + barWidth + SIDE]}
      onNearEnd={onNearEnd}
      onTap={(x) => choose(indexAt(x))}
    >
      {([from, to]) => {
        const drawn = columns.flatMap((column, index) =>
          column.x + barWidth < from || column.x > to
            ? []
            : [{ ...column, ...textsOf(index), index }],
        );
        return (
          <>
            <PointSlider
              label={label}
              count={columns.length}
              index={selectedIndex}
              text={(index) => `${textsOf(index).title}: ${textsOf(index).value}`}
              onChange={choose}
            />
            <ColumnLayer
              columns={drawn}
              barWidth={barWidth}
              bottom={bottom}
              hasDots={hasDots}
              selectedIndex={selectedIndex}
            />
            <FootLabels
              labels={
                labels ??
                drawn.flatMap(({ x, label: text, labelAbove: above }) =>
                  text ? [{ x: x + barWidth / 2, text, above }] : [],
                )
              }
              top={bottom + labelGap}
              size={footLabelSize(plot.width)}
            />
            <ValueBubble
              texts={chosen && selectedIndex !== undefined ? textsOf(selectedIndex) : undefined}
              x={(chosen?.x ?? 0) + barWidth / 2}
              y={(chosen?.top ?? bottom) - bubbleGap}
              bottom={bottom}
              within={[0, contentWidth]}
              scale={bubbleScale(plot.width)}
              testKey={bubbleTestKey}
            />
          </>
        );
      }}
    </ChartScroller>
  );
}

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
  /** Above the value in the bubble, and what a screen reader calls the column. */
  readonly title: string;
  /** Whether the title is one that the column has earned: "BEST DAY". */
  readonly isTitleBold?: boolean | undefined;
  readonly value: string;
  /** Below the column. */
  readonly label?: string | undefined;
  /** A smaller line above that label. */
  readonly labelAbove?: string | undefined;
  readonly icon?: IconNode | undefined;
}

/** Columns that may be wider than the chart, as a layout has placed them. */
export interface ColumnStripModel {
  readonly plot: Plot;
  readonly contentWidth: number;
  readonly barWidth: number;
  /** Where each begins and how high it reaches, in the scrolled content. */
  readonly columns: readonly { readonly x: number; readonly top: number }[];
  /** From the foot down to the labels. */
  readonly labelGap?: number;
  /** From a column up to its bubble. */
  readonly bubbleGap?: number;
  /** In place of those of the columns. */
  readonly labels?: readonly FootLabel[];
}

export interface ColumnStripProps {
  readonly label: string;
  readonly model: ColumnStripModel;
  readonly start: 'left' | 'right';
  /** Asked only for the columns that are drawn. */
  readonly textsOf: (index: number) => ColumnTexts;
  /** Whether a column without height is a dot, and not just missing. */
  readonly hasDots?: boolean | undefined;
  readonly selectedIndex: number | undefined;
  readonly bubbleTestKey?: string | undefined;
  readonly canSelect?: ((index: number) => boolean) | undefined;
  readonly onSelect: (index: number) => void;
  readonly onNearEnd?: (() => void) | undefined;
}

/** Kept in sight on both sides of the chosen column, for its bubble. */
const SIDE = 24;
/** A finger that comes so near to a column means it. */
const REACH = 22;

/** Columns with their texts and the bubble of the chosen one, which all scroll as one. */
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
  const foot = bottomOf(plot);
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
              foot={foot}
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
              top={foot + labelGap}
              size={footLabelSize(plot.width)}
            />
            <ValueBubble
              texts={chosen && selectedIndex !== undefined ? textsOf(selectedIndex) : undefined}
              x={(chosen?.x ?? 0) + barWidth / 2}
              y={(chosen?.top ?? foot) - bubbleGap}
              foot={foot}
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

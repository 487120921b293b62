/*
 * Calculates the pixel positions of a column chart whose columns form named groups, and which can
 * be wider than its plot. The order of the steps matters: the values give the axis range, its
 * labels give the width of the gutter, and only then is the plot width known from which the
 * columns are sized. All groups are flattened into one list, so a column's index counts across
 * groups. Columns and names are positioned in the scrolled content, but the guides belong to the
 * fixed frame around it.
 */
import type { MeasureText } from '#design/measure/measure.ts';
import type { Size } from '#models/size.ts';
import { axisTop, niceCeiling, topWithRoom } from './parts/axisTop.ts';
import type { ColumnValues } from './parts/columns.ts';
import { BUBBLE_ROOM, bubbleWidth, COLUMN_GAP, columnInset, columnWidth } from './parts/columns.ts';
import type { ColumnStripModel } from './parts/ColumnStrip.tsx';
import type { FootLabel } from './parts/FootLabels.tsx';
import { bottomOf, clamp, plotInside, rangeOf, scale } from './parts/plot.ts';
import type { Guides } from './parts/valueAxis.ts';
import { axisGutter, footLines, valueGrid } from './parts/valueAxis.ts';

export interface PagedColumns<T> extends ColumnValues<T> {
  /** Groups of items by their names, from left to right. */
  readonly series: ReadonlyMap<string, readonly T[]>;
  /** Number of intervals on the axis. */
  readonly tickCount: number;
  /** Returns the value at the top of the axis. Defaults to the next round number. */
  readonly customTop?: ((top: number) => number | undefined) | undefined;
}

interface PagedColumnsModel extends ColumnStripModel {
  readonly guides: Guides;
}

/**
 * Added to the normal gap between columns, not used in place of it.
 */
const GROUP_SPACING = 30;

export function pagedColumns<T>(
  chart: PagedColumns<T>,
  size: Size,
  measureText: MeasureText,
): PagedColumnsModel {
  // Empty groups must go before anything is counted. They would widen the gap before the next
  // group, and have no column at which their name could be placed.
  const groups = [...chart.series].filter(([, items]) => items.length > 0);
  const items = groups.flatMap(([, group]) => group);
  const count = items.length;
  const values = items.map((item) => chart.yValue(item));
  // The 0 keeps the top from falling below the baseline, also if there are no items.
  const [, highest] = rangeOf([0, ...values]);

  const insets = { top: 25, right: 1, bottom: 32 };
  // The left inset isn't known yet, but only the height is needed here.
  const room = topWithRoom(highest, plotInside(size, insets).height, BUBBLE_ROOM);
  // `customTop` receives the highest value with room for the bubble already added. If it returns
  // undefined, the round number is used.
  const range = [0, axisTop(chart.customTop?.(room) ?? niceCeiling(room))] as const;
  const { tickCount, tickLabelText } = chart;
  // Five intervals have six ticks, as both ends count.
  const left = axisGutter({ range, tickCount: tickCount + 1, tickLabelText }, measureText);
  const plot = plotInside(size, { ...insets, left });
  const bottom = bottomOf(plot);
  // The range is mapped upside down, because y grows downwards.
  const toY = scale(range, [bottom, plot.top]);

  const bubble = bubbleWidth(chart, items[0], plot.width, measureText);
  const barWidth = columnWidth(plot.width, count, bubble);
  const pitch = barWidth + COLUMN_GAP;
  const inset = columnInset(plot.width, count, bubble);
  // One shift per column: groups of 1, 3 and 1 items give 0, 30, 30, 30, 60.
  const begins = groups.flatMap(([, group], index) => group.map(() => index * GROUP_SPACING));
  // Half a gap precedes the first column, and `contentWidth` adds the other half after the last.
  const xs = begins.map((shift, index) => inset + COLUMN_GAP / 2 + index * pitch + shift);

  // Number of columns in the groups before the current one. The callback below changes it, so the
  // groups must be visited in order.
  let passed = 0;
  const labels = groups.map(([text, group]): FootLabel => {
    const from = xs[passed]!;
    passed += group.length;
    // The name of a single column can be wider than the column, and extends into the gap after it.
    return group.length === 1
      ? { x: from, text, align: 'start' }
      : { x: xs[passed - 1]! + barWidth, text, align: 'end' };
  });

  const guides = valueGrid({ range, intervals: tickCount, tickLabelText, hasTicks: true }, plot);
  // The unit is left out if no value is above 0.
  const unit = highest > 0 && chart.unitLabel;
  return {
    plot,
    guides: {
      lines: [...guides.lines, ...footLines(plot)],
      labels: [...guides.labels, ...(unit ? [{ text: unit, x: 0, y: 4.5 }] : [])],
    },
    contentWidth: Math.max((xs.at(-1) ?? 0) + barWidth + COLUMN_GAP / 2 + inset, plot.width),
    barWidth,
    columns: values.map((value, index) => ({ x: xs[index]!, top: clamp(toY(value), 0, bottom) })),
    bubbleGap: 8,
    labels,
  };
}

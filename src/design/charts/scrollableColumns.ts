import type { MeasureText } from '#design/measure/measure.ts';
import type { Size } from '#models/size.ts';
import { axisTop, niceCeiling, topWithRoom } from './parts/axisTop.ts';
import type { ColumnValues } from './parts/columns.ts';
import {
  BUBBLE_ROOM,
  bubbleWidth,
  COLUMN_GAP,
  columnInset,
  columnWidth,
  labelStep,
} from './parts/columns.ts';
import type { ColumnStripModel } from './parts/ColumnStrip.tsx';
import { footLabelWidth } from './parts/FootLabels.tsx';
import { bottomOf, clamp, plotInside, rangeOf, scale } from './parts/plot.ts';
import type { Guides } from './parts/valueAxis.ts';
import { axisGutter, footLines, valueAxis } from './parts/valueAxis.ts';

export interface ScrollableColumns<T> extends ColumnValues<T> {
  /** The newest item first. It is shown at the right. */
  readonly items: readonly T[];
  /**
   * Returns the label of a column, such as its month. Only the oldest of the columns with the same
   * label shows it.
   */
  readonly labelText: (item: T) => string;
  /** A value with a dotted line, such as the member's record. */
  readonly reference?: { readonly value: number; readonly label: string } | undefined;
  /** Returns the value at the top of the axis. Defaults to the next round number. */
  readonly customTop?: ((top: number) => number) | undefined;
  /** Width of a column in pixels. By default, it depends on the width of the chart. */
  readonly barWidth?: number | undefined;
}

interface ScrollableColumnsModel extends ColumnStripModel {
  readonly guides: Guides;
  readonly labeled: ReadonlyMap<number, string>;
}

/**
 * Returns the labels by column index. A repeated label is only shown at the oldest column, and
 * labels that would overlap a newer one are left out.
 */
function labelsOf(texts: readonly string[], step: number): ReadonlyMap<number, string> {
  const labels = new Map<number, string>();
  let newer = -step;
  for (const [index, text] of texts.entries()) {
    if (text === texts[index + 1] || index - newer < step) continue;
    labels.set(index, text);
    newer = index;
  }
  return labels;
}

export function scrollableColumns<T>(
  chart: ScrollableColumns<T>,
  size: Size,
  measureText: MeasureText,
): ScrollableColumnsModel {
  const { items, reference, unitLabel } = chart;
  const count = items.length;
  const values = items.map((item) => chart.yValue(item));
  const [, highest] = rangeOf([...values, reference?.value ?? 0]);

  const insets = { top: unitLabel === undefined ? 0 : 25, right: 1, bottom: 32 };
  const room = topWithRoom(highest, plotInside(size, insets).height, BUBBLE_ROOM);
  const range = [0, axisTop((chart.customTop ?? niceCeiling)(room))] as const;
  const axis = {
    range,
    tickCount: 4,
    tickLabelText: chart.tickLabelText,
    unitLabel: highest > 0 ? unitLabel : undefined,
    reference,
  };
  const plot = plotInside(size, { ...insets, left: axisGutter(axis, measureText) });
  const bottom = bottomOf(plot);

  const [first] = items;
  const bubble = bubbleWidth(chart, first, plot.width, measureText);
  const barWidth = chart.barWidth ?? columnWidth(plot.width, count, bubble);
  const pitch = barWidth + COLUMN_GAP;
  const texts = items.map((item) => chart.labelText(item));
  const textWidth = footLabelWidth(texts[0] ?? '', plot.width, measureText);
  // The label of the newest column can be wider than the usual margin allows.
  const inset = Math.max(columnInset(size.width, count, bubble), (textWidth - pitch) / 2);
  const toY = scale(range, [bottom, plot.top]);

  const guides = valueAxis(axis, plot);
  return {
    plot,
    guides: { ...guides, lines: [...guides.lines, ...footLines(plot)] },
    contentWidth: Math.max(count * pitch + 2 * inset, plot.width),
    barWidth,
    columns: values.map((value, index) => ({
      x: inset + COLUMN_GAP / 2 + (count - 1 - index) * pitch,
      top: clamp(toY(value), 0, bottom),
    })),
    labeled: labelsOf(texts, labelStep(textWidth, pitch)),
  };
}

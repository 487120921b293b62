import type { MeasureText } from '#design/measure/measure.ts';
import type { Size } from '#models/size.ts';
import { axisTop, niceCeiling, tickMultipleCeiling, topWithRoom } from './parts/axisTop.ts';
import { BUBBLE_ROOM, labelStep } from './parts/columns.ts';
import type { ColumnStripModel } from './parts/ColumnStrip.tsx';
import { footLabelWidth } from './parts/FootLabels.tsx';
import { bottomOf, clamp, plotInside, rangeOf, scale } from './parts/plot.ts';
import type { Guides } from './parts/valueAxis.ts';
import { axisGutter, footLines, valueAxis } from './parts/valueAxis.ts';

export interface FittedColumns<T> {
  /** The items from left to right. */
  readonly items: readonly T[];
  readonly yValue: (item: T) => number;
  /** Returns the label below a column. */
  readonly labelText: (item: T) => string;
  /** Returns a smaller line above the label: "MAR" above "4-10". */
  readonly secondLineText?: ((item: T) => string) | undefined;
  readonly tickLabelText: (value: number) => string;
  /** Unit above the axis. Without it, the axis has no ticks. */
  readonly unitLabel?: string | undefined;
  /** Returns the value at the top of the axis. Defaults to the next round number. */
  readonly customTop?: ((top: number) => number | undefined) | undefined;
  /** Indices of the columns with a label. Defaults to as many as fit. */
  readonly labeledIndices?: readonly number[] | undefined;
}

interface FittedColumnsModel extends ColumnStripModel {
  readonly guides: Guides;
  readonly labeled: ReadonlySet<number>;
}

/** Number of columns from which they are narrower and start nearer to the axis. */
const MANY = 11;

export function fittedColumns<T>(
  chart: FittedColumns<T>,
  size: Size,
  measureText: MeasureText,
): FittedColumnsModel {
  const { items, secondLineText, unitLabel } = chart;
  const count = items.length;
  const values = items.map((item) => chart.yValue(item));
  const [, highest] = rangeOf([0, ...values]);
  const tickCount = unitLabel !== undefined && values.some(Boolean) ? 4 : 0;

  const insets = {
    top: unitLabel === undefined ? 0 : 25,
    right: 1,
    bottom: secondLineText ? 42 : 32,
  };
  const room = topWithRoom(highest, plotInside(size, insets).height, BUBBLE_ROOM);
  const roundTop = tickCount > 0 ? tickMultipleCeiling : niceCeiling;
  const range = [0, axisTop(chart.customTop?.(room) ?? roundTop(room))] as const;
  const { tickLabelText } = chart;
  const axis = {
    range,
    tickCount,
    tickLabelText,
    unitLabel: tickCount > 0 ? unitLabel : undefined,
  };
  const left = tickCount > 0 ? axisGutter(axis, measureText) : 5;
  const plot = plotInside(size, { ...insets, left });
  const bottom = bottomOf(plot);
  const toY = scale(range, [bottom, plot.top]);

  const inset = size.width * (count < MANY ? 0.076 : 0.019);
  const free = Math.max(plot.width - 2 * inset, 0);
  const barWidth = Math.min(count < MANY ? 21 : 18, (0.8 * free) / Math.max(count, 1));
  const pitch = count > 1 ? (free - barWidth) / (count - 1) : free;
  const begin = count > 1 ? inset : (plot.width - barWidth) / 2;

  const guides = valueAxis(axis, plot);
  const text = items[0] ? chart.labelText(items[0]) : '';
  const step = labelStep(footLabelWidth(text, plot.width, measureText), pitch);
  return {
    plot,
    guides: { ...guides, lines: [...guides.lines, ...footLines(plot)] },
    contentWidth: plot.width,
    barWidth,
    columns: values.map((value, index) => ({
      x: begin + index * pitch,
      top: clamp(toY(value), 0, bottom),
    })),
    labelGap: secondLineText && bottom >= 200 ? 12 : secondLineText ? 6 : 10,
    labeled: new Set(
      chart.labeledIndices ?? [...items.keys()].filter((index) => index % step === 0),
    ),
  };
}

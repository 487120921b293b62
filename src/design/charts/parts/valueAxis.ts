import type { MeasureText } from '#design/measure/measure.ts';
import { maxTextWidth } from './maxTextWidth.ts';
import type { Plot, ValueRange } from './plot.ts';
import { bottomOf, rightOf, scale } from './plot.ts';

/** A text in a chart. `y` is its vertical center. */
export interface ChartLabel {
  readonly text: string;
  readonly x: number;
  readonly y: number;
  readonly align?: 'start' | 'middle' | 'end' | undefined;
}

export interface ChartLine {
  readonly from: readonly [x: number, y: number];
  readonly to: readonly [x: number, y: number];
}

/** Lines and labels that help to read the values. */
export interface Guides {
  readonly lines: readonly ChartLine[];
  readonly grid?: readonly ChartLine[] | undefined;
  readonly dotted?: readonly ChartLine[] | undefined;
  readonly labels: readonly ChartLabel[];
}

interface ValueAxisSpec {
  readonly range: ValueRange;
  /** Number of ticks, including those at both ends of the axis. */
  readonly tickCount: number;
  readonly tickLabelText: (value: number) => string;
  /** Converts a value before the check for whole numbers. Only whole numbers get a label. */
  readonly wholeIn?: ((value: number) => number) | undefined;
  /** Shown above the axis. */
  readonly unitLabel?: string | undefined;
  /** A value with a dotted line, such as the member's record. */
  readonly reference?: { readonly value: number; readonly label: string } | undefined;
}

const AXIS_TEXT = 'textStyleChartAxis';
const GAP = 8;
const TICK = 4;
/** Minimum distance between two labels, in pixels. */
const LINE = 9;

const isWhole = (value: number): boolean => Math.abs(value - Math.round(value)) < 1e-6;

/** Returns `count` values at equal distances, from the top of a range down. */
export function tickValues([min, max]: ValueRange, count: number): number[] {
  const step = count < 2 ? 0 : (max - min) / (count - 1);
  return Array.from({ length: count }, (_, index) => max - index * step);
}

const textOf = ({ tickLabelText, wholeIn = (value) => value }: ValueAxisSpec, value: number) =>
  isWhole(wholeIn(value)) ? tickLabelText(value) : '';

/** Returns the width in pixels that the labels left of the axis need: at least 24. */
export function axisGutter(spec: ValueAxisSpec, measureText: MeasureText): number {
  const texts = tickValues(spec.range, spec.tickCount).map((value) => textOf(spec, value));
  texts.push(spec.reference?.label ?? '');
  return Math.ceil(Math.max(24, maxTextWidth(texts, AXIS_TEXT, measureText) + GAP));
}

interface GridSpec {
  readonly range: ValueRange;
  /** Number of equal parts of the range. */
  readonly intervals: number;
  readonly tickLabelText: (value: number) => string;
  /** Draws lines across the plot. */
  readonly hasLines?: boolean;
  /** Draws an axis with ticks at the left of the plot. */
  readonly hasTicks?: boolean;
}

/**
 * Returns labels beside the plot from top to bottom. All values except the lowest one can have a
 * line or a tick.
 */
export function valueGrid(spec: GridSpec, plot: Plot): Guides {
  const values = spec.intervals < 1 ? [] : tickValues(spec.range, spec.intervals + 1);
  const toY = scale(spec.range, [bottomOf(plot), plot.top]);
  const ys = values.map(toY);
  const grid: ChartLine[] = ys
    .slice(0, -1)
    .map((y) => ({ from: [plot.left, y], to: [rightOf(plot), y] }));
  const ticks: ChartLine[] = ys
    .slice(0, -1)
    .map((y) => ({ from: [plot.left - TICK, y], to: [plot.left + TICK, y] }));
  const axis: ChartLine = { from: [plot.left, plot.top], to: [plot.left, bottomOf(plot)] };
  return {
    lines: spec.hasTicks ? [...ticks, axis] : [],
    grid: spec.hasLines ? grid : [],
    labels: values
      .map((value, index) => ({
        text: spec.tickLabelText(value),
        x: plot.left - GAP,
        y: ys[index]!,
        align: 'end' as const,
      }))
      // With steps smaller than 1, several values can have the same label. Keep only the lowest.
      .filter(({ text }, index, labels) => text !== labels[index + 1]?.text),
  };
}

/** Returns the baseline of the plot, with a tick at its end. */
export const footLines = (plot: Plot): readonly ChartLine[] => {
  const bottom = bottomOf(plot);
  const right = rightOf(plot);
  return [
    { from: [plot.left, bottom], to: [right, bottom] },
    { from: [right, bottom - TICK], to: [right, bottom + TICK] },
  ];
};

/** Returns the axis left of the plot with its ticks and labels, and the reference line. */
export function valueAxis(spec: ValueAxisSpec, plot: Plot): Guides {
  const { left, top, height } = plot;
  const bottom = bottomOf(plot);
  const toY = scale(spec.range, [bottom, top]);
  const ticks = tickValues(spec.range, spec.tickCount).map((value, index, { length }) => ({
    value,
    text: textOf(spec, value),
    y: top + (length < 2 ? 0 : (height / (length - 1)) * index),
  }));
  const marks = spec.tickCount === 0 ? [top] : ticks.slice(0, -1).map(({ y }) => y);
  const lines: ChartLine[] = marks.map((y) => ({ from: [left - TICK, y], to: [left + TICK, y] }));
  lines.push({ from: [left, top], to: [left, bottom] });

  const x = left - GAP;
  const { reference, unitLabel } = spec;
  const referenceY = reference && toY(reference.value);
  // Leave out labels that the label of the reference line would cover.
  const labels: ChartLabel[] = ticks
    .filter(({ text, y }) => text && !(Math.abs(y - (referenceY ?? NaN)) < LINE))
    .map(({ text, y }) => ({ text, x, y, align: 'end' }));
  if (unitLabel) labels.push({ text: unitLabel, x: 0, y: LINE / 2 });
  if (!reference || referenceY === undefined) return { lines, labels };

  labels.push({ text: reference.label, x, y: referenceY, align: 'end' });
  const dotted: ChartLine[] = [{ from: [left + 4, referenceY], to: [rightOf(plot), referenceY] }];
  return { lines, labels, dotted };
}

import type { MeasureText } from '#design/measure/measure.ts';
import { formatCompactNumber, formatDate, formatWholeNumber } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import { goalIds } from '#models/catalogue/goalIds.ts';
import type { MetricScore, TargetScore } from '#models/catalogue/goals.ts';
import { dayAfter, startOfWeek } from '#models/kernel/calendarDay.ts';
import type { Size } from '#models/size.ts';
import { maxTextWidth } from './parts/maxTextWidth.ts';
import type { Plot, ValueRange } from './parts/plot.ts';
import { bottomOf, clamp, plotInside, rangeOf, scale } from './parts/plot.ts';
import type { SeriesPoint } from './parts/smoothLine.ts';
import type { ChartLabel } from './parts/valueAxis.ts';
import { tickValues } from './parts/valueAxis.ts';

export interface WeeklyMetric {
  /** One score for each week. The last one is for the current week. */
  readonly scores: readonly Pick<MetricScore, 'score'>[];
  /** The targets in the same order. The last one also applies to later weeks. */
  readonly targets?: readonly Pick<TargetScore, 'lowRange' | 'highRange'>[] | undefined;
  readonly today: string;
  /** The id of the metric. One metric is shown in thousands. */
  readonly metricId?: string | undefined;
  /** Returns the unit after a value, such as "reps". Undefined for metrics without a unit. */
  readonly unitText?: ((value: number) => string) | undefined;
}

interface WeeklyFrame {
  readonly plot: Plot;
  readonly ticks: readonly ChartLabel[];
  readonly toY: (score: number) => number;
}

interface WeekColumn {
  /** Horizontal center of the column, in pixels. */
  readonly x: number;
  readonly top: number;
  /** Top and bottom of the target range, in pixels. Undefined without a target. */
  readonly band: ValueRange | undefined;
}

interface WeeklyBarsModel extends WeeklyFrame {
  readonly columnWidth: number;
  readonly barWidth: number;
  readonly columns: readonly WeekColumn[];
  readonly labels: readonly ChartLabel[];
}

interface WeeklyLineModel extends WeeklyFrame {
  readonly points: readonly SeriesPoint<number>[];
  readonly labels: readonly ChartLabel[];
}

const TEXT = 'textStyleRegular11';
const TEXT_HEIGHT = 14;
/** Minimum distance between two labels below the weeks, in pixels. */
const GAP = 4;
const INTERVALS = 4;

/** Returns a round number. Four steps of it extend beyond the highest value. */
export function weeklyAxisStep(highest: number): number {
  const whole = highest > 0 ? Math.max(Math.trunc(highest), 1) : 0;
  if (whole === 0) return 0;
  const third = whole < 3 ? whole : Math.floor(whole / 3);
  if (third < 10) return third + 1;
  const unit = 10 ** Math.floor(Math.log10(third));
  return unit * (Math.floor(third / unit) + 1);
}

/** Returns the days of a week, such as "Jan 06-12" or "Jan 27-Feb 02". */
export function weekRangeLabel(weeksAgo: number, today: string): string {
  const monday = dayAfter(startOfWeek(today), -7 * weeksAgo);
  const sunday = dayAfter(monday, 6);
  const isOneMonth = monday.slice(0, 7) === sunday.slice(0, 7);
  return `${formatDate(monday, 'MMM dd')}-${formatDate(sunday, isOneMonth ? 'dd' : 'MMM dd')}`;
}

/** Returns the texts for the selected week. */
export function weekTexts({ scores, today, metricId, unitText }: WeeklyMetric, week: number) {
  const score = Math.round(scores[week]!.score);
  const weeksAgo = scores.length - 1 - week;
  return {
    title: weeksAgo === 0 ? progressTexts.thisWeek : weekRangeLabel(weeksAgo, today),
    value: formatWholeNumber(
      metricId === goalIds.weightLoss && score >= 1_000 ? score / 1_000 : score,
    ),
    unit: unitText?.(score) ?? '',
  };
}

const targetOf = ({ targets = [] }: WeeklyMetric, week: number) => targets[week] ?? targets.at(-1);

function weeklyFrame(chart: WeeklyMetric, size: Size, measureText: MeasureText): WeeklyFrame {
  const reached = chart.scores.flatMap(({ score }, week) => [
    score,
    targetOf(chart, week)?.highRange ?? 0,
  ]);
  const step = weeklyAxisStep(rangeOf([0, ...reached])[1]);
  const range = [0, Math.min(INTERVALS * step, Number.MAX_VALUE)] as const;
  const top = TEXT_HEIGHT / 2;
  const values = tickValues(range, INTERVALS + 1);
  const left = maxTextWidth(values.map(formatCompactNumber), TEXT, measureText) + 4;
  const plot = plotInside(size, { left, top, bottom: 8 + TEXT_HEIGHT });
  const height = plot.height / INTERVALS;
  return {
    plot,
    ticks: values.map((value, index) => ({
      text: step > 0 || index === INTERVALS ? formatCompactNumber(value) : '',
      x: 0,
      y: top + index * height,
    })),
    toY: scale(range, [bottomOf(plot), top]),
  };
}

/** Returns labels for the current week and every second week before it, if they don't overlap. */
function weekLabels(
  { today }: WeeklyMetric,
  columns: readonly WeekColumn[],
  { width, height }: Size,
  measureText: MeasureText,
): readonly ChartLabel[] {
  const last = columns.length - 1;
  const y = height - TEXT_HEIGHT / 2;
  const current = weekRangeLabel(0, today);
  const letter = measureText(current, TEXT).width / current.length;
  const labels: ChartLabel[] = last < 0 ? [] : [{ text: current, x: width, y, align: 'end' }];
  let free = width - letter * current.length - GAP;
  for (let week = last - 1; week > 0; week--) {
    const { x } = columns[week]!;
    const text = weekRangeLabel(last - week, today);
    const half = (letter * text.length) / 2;
    if (week % 2 === 0 || x + half > free) continue;
    labels.push({ text, x, y, align: 'middle' });
    free = x - half - GAP;
  }
  return labels;
}

export function weeklyBars(
  chart: WeeklyMetric,
  size: Size,
  measureText: MeasureText,
): WeeklyBarsModel {
  const frame = weeklyFrame(chart, size, measureText);
  const { plot, toY } = frame;
  const count = chart.scores.length;
  const columnWidth = plot.width / Math.max(count, 1);
  const columns = chart.scores.map(({ score }, week): WeekColumn => {
    const { lowRange = 0, highRange = 0 } = targetOf(chart, week) ?? {};
    return {
      x: plot.left + (week + 0.5) * columnWidth,
      top: clamp(toY(Math.trunc(score)), plot.top, bottomOf(plot)),
      band: highRange > lowRange ? [toY(highRange), toY(lowRange)] : undefined,
    };
  });
  return {
    ...frame,
    columnWidth,
    barWidth: Math.max(columnWidth / 2, 18),
    columns,
    labels: weekLabels(chart, columns, size, measureText),
  };
}

export function weeklyLine(
  chart: WeeklyMetric,
  size: Size,
  measureText: MeasureText,
): WeeklyLineModel {
  const frame = weeklyFrame(chart, size, measureText);
  const { plot, toY } = frame;
  const { scores, today } = chart;
  const pitch = plot.width / Math.max(scores.length - 1, 1);
  const points = scores.map(({ score }, week): SeriesPoint<number> => {
    const [x, y] = [plot.left + week * pitch, toY(score)];
    // The curve is horizontal at each point.
    return {
      item: score,
      x,
      y,
      incoming: { x: x - pitch / 3, y },
      outgoing: { x: x + pitch / 3, y },
    };
  });
  const begin = dayAfter(startOfWeek(today), -7 * Math.max(scores.length - 1, 0));
  const y = size.height - TEXT_HEIGHT / 2;
  return {
    ...frame,
    points: points.length > 1 ? points : [],
    labels: [
      { text: formatDate(begin, 'MMM dd, yyyy'), x: plot.left, y },
      { text: formatDate(today, 'MMM dd, yyyy'), x: size.width, y, align: 'end' },
    ],
  };
}

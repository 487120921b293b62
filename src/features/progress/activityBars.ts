import { commonTexts } from '#l10n/common.ts';
import {
  formatCompactNumber,
  formatDate,
  formatDuration,
  formatPounds,
  formatWholeNumber,
} from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import { dayAfter, dayIn } from '#models/kernel/calendarDay.ts';
import type { Chart } from '#models/progress/charts.ts';
import type { PeriodKind } from './periods.ts';

/** The statistics that have charts for each week, month and year. */
export type Activity = 'volume' | 'workouts';

interface Bar {
  readonly day: string;
  /** Volume in pounds, duration in seconds, or number of workouts, depending on the chart. */
  readonly total: number;
}

/**
 * Returns the bars of a chart. In the chart of a year, adds the missing months before the first
 * active one.
 */
export function barsOf({ chartData = [] }: Chart, kind: PeriodKind): readonly Bar[] {
  const bars = chartData.flatMap(({ date, total = 0 }) => {
    const day = dayIn(date);
    return day === undefined ? [] : [{ day, total }];
  });
  const [first] = bars;
  if (kind !== 'year' || !first) return bars;
  const before = Array.from({ length: Number(first.day.slice(5, 7)) - 1 }, (_, index) => ({
    day: `${first.day.slice(0, 4)}-${String(index + 1).padStart(2, '0')}-01`,
    total: 0,
  }));
  return [...before, ...bars];
}

/** Returns the index of the highest bar, or the last of several. Undefined if all are 0. */
export function bestBar(bars: readonly Bar[]): number | undefined {
  const max = Math.max(0, ...bars.map(({ total }) => total));
  return max > 0 ? bars.findLastIndex(({ total }) => total === max) : undefined;
}

interface Measure {
  readonly unitLabel: string;
  readonly tickLabelText: (value: number) => string;
  readonly valueLabelText: (value: number) => string;
  readonly customTop?: (top: number) => number;
}

const MINUTE = 60;
const HOUR = 3_600;

const wholeMinutes = (seconds: number): number => Math.floor(seconds / MINUTE);

const hoursAndMinutes = (seconds: number): string =>
  seconds === 0
    ? '0'
    : `${Math.floor(seconds / HOUR)}:${String(wholeMinutes(seconds) % 60).padStart(2, '0')}`;

const upTo =
  (step: number) =>
  (top: number): number =>
    Math.ceil(top / step) * step;

const pounds: Measure = {
  unitLabel: commonTexts.lbs.toUpperCase(),
  tickLabelText: formatCompactNumber,
  valueLabelText: formatPounds,
};

const workouts: Measure = {
  unitLabel: commonTexts.workouts.toUpperCase(),
  tickLabelText: formatWholeNumber,
  valueLabelText: (value) => progressTexts.numWorkouts(value).toLowerCase(),
};

const minutesOfDay: Measure = {
  unitLabel: commonTexts.mins,
  tickLabelText: (value) => String(wholeMinutes(value)),
  valueLabelText: (value) => commonTexts.minutes(wholeMinutes(value)),
  customTop: upTo(15 * MINUTE),
};

const durationOfWeek = (isLong: boolean): Measure => ({
  unitLabel: isLong ? progressTexts.hrs : commonTexts.mins,
  tickLabelText: isLong ? hoursAndMinutes : minutesOfDay.tickLabelText,
  valueLabelText: formatDuration,
  customTop: upTo(HOUR),
});

/** Returns the unit of the bars and the format of their values. */
export function measureOf(activity: Activity, kind: PeriodKind, bars: readonly Bar[]): Measure {
  if (activity === 'volume') return pounds;
  if (kind === 'year') return workouts;
  if (kind === 'week') return minutesOfDay;
  return durationOfWeek(bars.some(({ total }) => total >= 2 * HOUR));
}

interface BarTexts {
  readonly best: string;
  readonly labelText: (bar: Bar) => string;
  readonly secondLineText?: (bar: Bar) => string;
  readonly titleText: (bar: Bar, index: number) => string;
}

const monthOf = (day: string): string => formatDate(day, 'MMM').toUpperCase();

/** Texts for the bars, which stand for days, weeks or months. */
export const barTexts: Readonly<Record<PeriodKind, BarTexts>> = {
  week: {
    best: progressTexts.bestDay,
    labelText: ({ day }) => formatDate(day, 'E'),
    titleText: ({ day }) => formatDate(day, 'M/d'),
  },
  month: {
    best: progressTexts.bestWeek,
    labelText: ({ day }) => `${formatDate(day, 'd')}-${formatDate(dayAfter(day, 6), 'd')}`,
    secondLineText: ({ day }) =>
      [...new Set([monthOf(day), monthOf(dayAfter(day, 6))])].join(' - '),
    titleText: (_, index) => commonTexts.weekNumber(index + 1),
  },
  year: {
    best: progressTexts.bestMonth,
    labelText: ({ day }) => formatDate(day, 'MMM'),
    titleText: ({ day }) => monthOf(day),
  },
};

import { commonTexts } from '#l10n/common.ts';
import {
  formatClockDuration,
  formatDate,
  formatDuration,
  formatPercentChange,
  formatWholeNumber,
  formatWork,
  UNKNOWN,
} from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import { fromDate } from '#models/kernel/dateTime.ts';

/** The type of a value, which determines its unit: pounds, seconds, milliseconds since 1970 … */
export type StatValueKind =
  | 'volume'
  | 'work'
  | 'bpm'
  | 'duration'
  | 'clock'
  | 'numWorkouts'
  | 'percentageDifference'
  | 'number'
  | 'date'
  | 'weeks'
  | 'text';

/** A number and its unit, such as "12,345" and "lbs". */
interface StatFigure {
  readonly number: string;
  readonly unit?: string | undefined;
}

/** Formats a date. Returns `UNKNOWN` if it is outside the range of a `Date`. */
const date = (value: number): StatFigure => ({
  number: Math.abs(value) > 8.64e15 ? UNKNOWN : formatDate(fromDate(new Date(value)), 'M/d/yy'),
});

/** Splits a part of a duration, such as "1h", into its number and unit. */
const partOfDuration = (part: string): StatFigure =>
  part === '0' ? { number: part } : { number: part.slice(0, -1), unit: part.slice(-1) };

const writers: Readonly<
  Record<StatValueKind, (value: number) => StatFigure | readonly StatFigure[]>
> = {
  work: (value) => {
    const [number = '', unit] = formatWork(value).split(' ');
    return { number, unit };
  },
  clock: (value) => ({ number: formatClockDuration(value) }),
  volume: (value) => ({ number: formatWholeNumber(value), unit: commonTexts.lbs }),
  bpm: (value) => ({ number: formatWholeNumber(value), unit: progressTexts.bpm }),
  duration: (value) => formatDuration(value).split(' ').map(partOfDuration),
  numWorkouts: (value) => ({ number: String(Math.round(value)) }),
  percentageDifference: (value) => ({
    number: formatPercentChange(value).slice(0, -1),
    unit: '%',
  }),
  number: (value) => ({ number: Math.round(value) ? formatWholeNumber(value) : UNKNOWN }),
  date,
  weeks: (value) => ({ number: commonTexts.numWeeks(Math.trunc(value)).toLowerCase() }),
  text: (value) => ({ number: String(value) }),
};

/** Formats a value as numbers with their units: one, or the two of "1h 5m". */
export function statFigures(
  kind: StatValueKind,
  value: number | undefined,
  fallback = UNKNOWN,
): readonly StatFigure[] {
  if (value === undefined || !Number.isFinite(value)) return [{ number: fallback }];
  return [writers[kind](value)].flat();
}

import { format, isValid } from 'date-fns';
import { startOfDay } from '#models/kernel/calendarDay.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { toDate } from '#models/kernel/dateTime.ts';
import { commonTexts } from './common.ts';

// How figures, times and dates are written, on all screens: each quantity by one function, which takes the
// value as the cloud tells it. It rounds, and says so where nothing is known.

/** Stands for a figure that nobody knows: that is neither 0 nor nothing. */
export const UNKNOWN = '—';

const figure =
  (write: (value: number) => string) =>
  (value: number | undefined): string =>
    value === undefined || !Number.isFinite(value) ? UNKNOWN : write(value);

// Making one takes fifty times as long as writing a figure with it.
const wholeNumber = new Intl.NumberFormat('en-US', { maximumFractionDigits: 0 });
const compactNumber = new Intl.NumberFormat('en-US', { notation: 'compact' });
const change = new Intl.NumberFormat('en-US', {
  maximumFractionDigits: 0,
  signDisplay: 'exceptZero',
});
const percentChange = new Intl.NumberFormat('en-US', {
  maximumFractionDigits: 1,
  signDisplay: 'exceptZero',
});

/** "12,346" for 12,345.6: whatever is counted. */
export const formatWholeNumber = figure((value) => wholeNumber.format(Math.round(value) || 0));

/** "12,346 lbs" */
export const formatPounds = figure((pounds) => `${formatWholeNumber(pounds)} ${commonTexts.lbs}`);

/** A strength score, or that of a part of the body: it is 0 as long as there is none. */
export const formatScore = figure((score) => (score > 0 ? formatWholeNumber(score) : UNKNOWN));

/** "999 J", and "1 kJ" from a thousand on. */
export const formatWork = figure((joules) =>
  Math.round(joules) > 999
    ? `${formatWholeNumber(joules / 1_000)} ${commonTexts.kJ}`
    : `${formatWholeNumber(joules)} ${commonTexts.j}`,
);

/** "+7" or "-5": by how much a figure has changed. */
export const formatChange = figure((value) => change.format(value));

/** "73%" */
export const formatPercent = figure((percent) => `${formatWholeNumber(percent)}%`);

/** "+12.5%" or "-3%" */
export const formatPercentChange = figure((percent) => `${percentChange.format(percent)}%`);

/** "12K" for 12,345. */
export const formatCompactNumber = figure((value) => compactNumber.format(value));

const compactUnits = { T: 1e12, B: 1e9, M: 1e6, K: 1e3 };

/** "12.3K" for 12,345: what is not yet reached doesn't count. Without a decimal, where room is short, "12K". */
export function formatCompactCount(value: number | undefined, hasRoom = true): string {
  const found = Object.entries(compactUnits).find(([, size]) => Math.abs(value ?? 0) >= size);
  if (value === undefined || !found) return formatWholeNumber(value);
  const [unit, size] = found;
  const whole = Math.trunc(value / size);
  const isShort = hasRoom || String(whole).length <= 2;
  return `${isShort ? Math.trunc((value * 10) / size) / 10 : whole}${unit}`;
}

const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** "45:07", and "1:02:05" from an hour on. */
export const formatClockDuration = figure((seconds) => {
  if (seconds < 0) return 'N/A';
  const hours = Math.floor(seconds / 3_600);
  const minutes = Math.floor(seconds / 60) % 60;
  const rest = twoDigits(Math.floor(seconds % 60));
  return hours > 0 ? `${hours}:${twoDigits(minutes)}:${rest}` : `${minutes}:${rest}`;
});

/** The time of an effort: ":45", and "1:15" from a minute on. */
export const formatEffortTime = (seconds: number): string =>
  formatClockDuration(seconds).replace(/^0:/, ':');

/** "2h 5m", without what there is none of. */
const amountsText = (amounts: Readonly<Record<string, number>>): string =>
  Object.entries(amounts)
    .filter(([, amount]) => amount >= 1)
    .slice(0, 2)
    .map(([unit, amount]) => `${Math.floor(amount)}${unit}`)
    .join(' ') || '0';

/** "1d 3h", "1h 5m" or "45s": the two largest units that it has any of. */
export const formatDuration = figure((seconds) =>
  amountsText({
    d: seconds / 86_400,
    h: (seconds / 3_600) % 24,
    m: (seconds / 60) % 60,
    s: seconds % 60,
  }),
);

/** "26h 5m": the time of many workouts. Any time at all counts as a minute. */
export const formatTotalTime = figure((seconds) => {
  const minutes = Math.floor(seconds / 60) || (seconds >= 1 ? 1 : 0);
  return amountsText({ h: minutes / 60, m: minutes % 60 });
});

/**
 * "Dec 30, 2026", or in a pattern such as "EEEE" for "Wednesday". A day is `yyyy-MM-dd` text. So the
 * `publishedDateLabel` of a program is written, while that of a workout takes "M/d/y".
 */
export const formatDate = (when: DateTime | string, pattern = 'MMM d, y'): string =>
  format(toDate(typeof when === 'string' ? startOfDay(when) : when), pattern);

/** "7:05 pm" for "19:05", if it is a time. */
export function formatTimeOfDay(time = ''): string | undefined {
  const date = new Date(`1970-01-01T${time.padStart('HH:mm'.length, '0')}`);
  return isValid(date) ? format(date, 'h:mm aaa') : undefined;
}

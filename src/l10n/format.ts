import { format, isValid } from 'date-fns';
import { startOfDay } from '#models/kernel/calendarDay.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { toDate } from '#models/kernel/dateTime.ts';
import { commonTexts } from './common.ts';

// Formats for numbers, times and dates on all pages. Each quantity has one function, which takes
// the server's value, rounds it, and returns `UNKNOWN` if there is none.

/** Shown in place of an unknown number, which isn't the same as 0. */
export const UNKNOWN = '—';

const figure =
  (write: (value: number) => string) =>
  (value: number | undefined): string =>
    value === undefined || !Number.isFinite(value) ? UNKNOWN : write(value);

// Reuse the formatters, because creating one takes fifty times as long as using it.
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

/** Formats a count: "12,346" for 12,345.6. */
export const formatWholeNumber = figure((value) => wholeNumber.format(Math.round(value) || 0));

/** Formats a weight: "12,346 lbs". */
export const formatPounds = figure((pounds) => `${formatWholeNumber(pounds)} ${commonTexts.lbs}`);

/** Formats a strength score, overall or of a body region. 0 means that there is none yet. */
export const formatScore = figure((score) => (score > 0 ? formatWholeNumber(score) : UNKNOWN));

/** Formats work in joules: "999 J", or "1 kJ" from a thousand on. */
export const formatWork = figure((joules) =>
  Math.round(joules) > 999
    ? `${formatWholeNumber(joules / 1_000)} ${commonTexts.kJ}`
    : `${formatWholeNumber(joules)} ${commonTexts.j}`,
);

/** Formats a difference: "+7" or "-5". */
export const formatChange = figure((value) => change.format(value));

/** Formats a percentage: "73%". */
export const formatPercent = figure((percent) => `${formatWholeNumber(percent)}%`);

/** Formats a difference in percent: "+12.5%" or "-3%". */
export const formatPercentChange = figure((percent) => `${percentChange.format(percent)}%`);

/** Formats a rounded number: "12K" for 12,345. */
export const formatCompactNumber = figure((value) => compactNumber.format(value));

const compactUnits = { T: 1e12, B: 1e9, M: 1e6, K: 1e3 };

/**
 * Formats a count, rounded down: "12.3K" for 12,345. If `hasRoom` is false, three digits have no
 * decimal: "123K".
 */
export function formatCompactCount(value: number | undefined, hasRoom = true): string {
  const found = Object.entries(compactUnits).find(([, size]) => Math.abs(value ?? 0) >= size);
  if (value === undefined || !found) return formatWholeNumber(value);
  const [unit, size] = found;
  const whole = Math.trunc(value / size);
  const isShort = hasRoom || String(whole).length <= 2;
  return `${isShort ? Math.trunc((value * 10) / size) / 10 : whole}${unit}`;
}

const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** Formats seconds as on a clock: "45:07", or "1:02:05" from an hour on. */
export const formatClockDuration = figure((seconds) => {
  if (seconds < 0) return 'N/A';
  const hours = Math.floor(seconds / 3_600);
  const minutes = Math.floor(seconds / 60) % 60;
  const rest = twoDigits(Math.floor(seconds % 60));
  return hours > 0 ? `${hours}:${twoDigits(minutes)}:${rest}` : `${minutes}:${rest}`;
});

/** Formats the duration of an exercise: ":45", or "1:15" from a minute on. */
export const formatEffortTime = (seconds: number): string =>
  formatClockDuration(seconds).replace(/^0:/, ':');

/** Joins the two largest amounts that aren't 0, such as "2h 5m". */
const amountsText = (amounts: Readonly<Record<string, number>>): string =>
  Object.entries(amounts)
    .filter(([, amount]) => amount >= 1)
    .slice(0, 2)
    .map(([unit, amount]) => `${Math.floor(amount)}${unit}`)
    .join(' ') || '0';

/** Formats seconds in the two largest units that aren't 0: "1d 3h", "1h 5m" or "45s". */
export const formatDuration = figure((seconds) =>
  amountsText({
    d: seconds / 86_400,
    h: (seconds / 3_600) % 24,
    m: (seconds / 60) % 60,
    s: seconds % 60,
  }),
);

/** Formats the total duration of many workouts: "26h 5m". Less than a minute counts as one. */
export const formatTotalTime = figure((seconds) => {
  const minutes = Math.floor(seconds / 60) || (seconds >= 1 ? 1 : 0);
  return amountsText({ h: minutes / 60, m: minutes % 60 });
});

/**
 * Formats a date as "Dec 30, 2026", or with another pattern, such as "EEEE" for "Wednesday".
 * Calendar days are `yyyy-MM-dd` strings.
 */
export const formatDate = (when: DateTime | string, pattern = 'MMM d, y'): string =>
  format(toDate(typeof when === 'string' ? startOfDay(when) : when), pattern);

/** Formats a time of day: "7:05 pm" for "19:05". Returns undefined if it is invalid. */
export function formatTimeOfDay(time = ''): string | undefined {
  const date = new Date(`1970-01-01T${time.padStart('HH:mm'.length, '0')}`);
  return isValid(date) ? format(date, 'h:mm aaa') : undefined;
}

import { format, isValid, parse } from 'date-fns';
import { startOfDay } from '#models/kernel/calendarDay.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { toDate } from '#models/kernel/dateTime.ts';
import { commonTexts } from './common.ts';

// How figures, times and dates are written, on all screens.

// Making one takes fifty times as long as writing a figure with it.
const wholeNumber = new Intl.NumberFormat('en-US', { maximumFractionDigits: 0 });
const oneDecimal = new Intl.NumberFormat('en-US', { maximumFractionDigits: 1 });
const compactNumber = new Intl.NumberFormat('en-US', { notation: 'compact' });

/** "12,345" for 12345.6, and "0" for nothing. */
export const formatWholeNumber = (value: number | undefined): string =>
  wholeNumber.format(Math.trunc(value ?? 0) || 0);

/** "1,234.5", rounded; or without the decimal "1,235". */
export const formatDecimal = (value: number, hasDecimal = true): string =>
  (hasDecimal ? oneDecimal : wholeNumber).format(value);

/** "+7" or "-5": by how much a figure has changed. With `decimals` "2.5", and nothing but the digits. */
export function formatChange(value: number, decimals?: number): string {
  if (!Number.isFinite(value)) return '—';
  if (decimals !== undefined) return String(Number(value.toFixed(decimals)));
  return `${value >= 1 ? '+' : ''}${formatWholeNumber(value)}`;
}

/** "12K" for 12,345. */
export const formatCompactNumber = (value: number): string => compactNumber.format(value);

const compactUnits = { T: 1e12, B: 1e9, M: 1e6, K: 1e3 };

/** "12.3K" for 12,345: what is not yet reached doesn't count. Without a decimal, where room is short, "12K". */
export function formatCompactCount(value = 0, hasRoom = true): string {
  const found = Object.entries(compactUnits).find(([, size]) => Math.abs(value) >= size);
  if (!found) return formatWholeNumber(value);
  const [unit, size] = found;
  const whole = Math.trunc(value / size);
  const isShort = hasRoom || String(whole).length <= 2;
  return `${isShort ? Math.trunc((value * 10) / size) / 10 : whole}${unit}`;
}

/** "999 J", and "1 kJ" from a thousand on. */
export const formatWork = (joules: number): string =>
  joules > 999
    ? `${formatWholeNumber(joules / 1_000)} ${commonTexts.kJ}`
    : `${formatWholeNumber(joules)} ${commonTexts.j}`;

const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** "45:07", and "1:02:05" from an hour on. */
export function formatClockDuration(seconds: number): string {
  if (seconds < 0) return 'N/A';
  const hours = Math.floor(seconds / 3_600);
  const minutes = Math.floor(seconds / 60) % 60;
  const rest = twoDigits(Math.floor(seconds % 60));
  return hours > 0 ? `${hours}:${twoDigits(minutes)}:${rest}` : `${minutes}:${rest}`;
}

/** The time of an effort: ":45", and "1:15" from a minute on. */
export const formatEffortTime = (seconds: number): string =>
  formatClockDuration(seconds).replace(/^0:/, ':');

/** "1h" and "5m": the two largest units that it has any of; "0" if it has none. */
export function compactDurationParts(seconds: number): readonly string[] {
  const amounts = {
    d: seconds / 86_400,
    h: (seconds / 3_600) % 24,
    m: (seconds / 60) % 60,
    s: seconds % 60,
  };
  const parts = Object.entries(amounts)
    .filter(([, amount]) => amount >= 1)
    .map(([unit, amount]) => `${Math.floor(amount)}${unit}`);
  return parts.length === 0 ? ['0'] : parts.slice(0, 2);
}

/** "2h" and "5m" of a workout's time; any time at all counts as a minute. Without one there is an empty part. */
export function hoursMinutesParts(seconds: number | undefined): readonly string[] {
  if (seconds === undefined) return [''];
  const minutes = Math.floor(seconds / 60) || (seconds >= 1 ? 1 : 0);
  const parts = { h: Math.floor(minutes / 60), m: minutes % 60 };
  const written = Object.entries(parts).flatMap(([unit, amount]) =>
    amount === 0 ? [] : [`${amount}${unit}`],
  );
  return written.length === 0 ? ['0'] : written;
}

/** How long an info video takes: a minute at the least. */
export const infoVideoMinutes = (seconds: number): number => Math.max(Math.round(seconds / 60), 1);

/**
 * "Dec 30, 2026", or in a pattern such as "EEEE" for "Wednesday". A day is `yyyy-MM-dd` text. So the
 * `publishedDateLabel` of a program is written, while that of a workout takes "M/d/y".
 */
export const formatDate = (when: DateTime | string, pattern = 'MMM d, y'): string =>
  format(toDate(typeof when === 'string' ? startOfDay(when) : when), pattern);

/** "7:05 pm" for "19:05", if it is a time. */
export function formatTimeOfDay(time = ''): string | undefined {
  const date = parse(time, 'H:mm', new Date(0));
  return isValid(date) ? format(date, 'h:mm aaa') : undefined;
}

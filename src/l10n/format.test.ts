/*
 * Checks the format functions at the values where their result changes: unknown numbers, signs,
 * rounding and changes of unit.
 */
import { expect, test } from 'vitest';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import {
  formatChange,
  formatClockDuration,
  formatDate,
  formatDuration,
  formatPercentChange,
  formatPounds,
  formatScore,
  formatTimeOfDay,
  formatTotalTime,
  formatWholeNumber,
  formatWork,
} from './format.ts';

/**
 * 02:00 UTC is still 22:00 on April 10 in New York, so the expected "Apr 10, 2024" needs the local
 * day instead of the UTC day.
 */
const lateInNewYork = parseDateTime('2024-04-11T02:00:00Z')!;

// The calls run while this table is built, before the first test. 999.5 gives "1 kJ" because
// joules are rounded before the unit is chosen, and 86,405 gives "1d 5s" because hours and minutes
// of 0 are skipped.
test.each([
  [formatWholeNumber(12_345.6), '12,346'],
  [formatWholeNumber(-0.4), '0'],
  [formatWholeNumber(undefined), '—'],
  [formatWholeNumber(NaN), '—'],
  [formatPounds(4_812.6), '4,813 lbs'],
  [formatPounds(undefined), '—'],
  [formatScore(512.6), '513'],
  [formatScore(0), '—'],
  [formatChange(1_007), '+1,007'],
  [formatChange(-5), '-5'],
  [formatChange(0), '0'],
  [formatPercentChange(1_234.56), '+1,234.6%'],
  [formatPercentChange(-0.04), '0%'],
  [formatWork(999), '999 J'],
  [formatWork(999.5), '1 kJ'],
  [formatWork(1_999), '2 kJ'],
  [formatClockDuration(2_707.9), '45:07'],
  [formatClockDuration(3_725), '1:02:05'],
  [formatClockDuration(-1), 'N/A'],
  [formatDuration(3_900), '1h 5m'],
  [formatDuration(86_405), '1d 5s'],
  [formatDuration(0.5), '0'],
  [formatTotalTime(0.5), '0'],
  [formatTotalTime(30), '1m'],
  [formatTotalTime(3_620), '1h'],
  [formatTotalTime(800_520), '222h 22m'],
  [formatDate(lateInNewYork), 'Apr 10, 2024'],
  [formatDate('2024-04-10', 'EEEE'), 'Wednesday'],
  [formatTimeOfDay('0:30'), '12:30 am'],
  [formatTimeOfDay('19:05'), '7:05 pm'],
  [formatTimeOfDay('soon'), undefined],
])('a format function returns %s', (text, expected) => {
  expect(text).toBe(expected);
});

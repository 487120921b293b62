/*
 * Checks ages around birthdays and the conversion between times and local calendar days.
 */
import { expect, test } from 'vitest';
import { ageInYears, dayOf, startOfDay } from './calendarDay.ts';
import { parseDateTime } from './dateTime.ts';

// Someone born on 29 February turns a year older on 1 March in other years, because `02-28` sorts
// before `02-29`.
test.each([
  ['2000-12-26', '2025-12-25', 24],
  ['2000-12-26', '2025-12-26', 25],
  ['2004-02-29', '2025-02-28', 20],
  ['2004-02-29', '2025-03-01', 21],
  ['1990-05-03T00:00:00Z', '2025-05-02', 34],
  ['1990-05-03T00:00:00Z', '2025-05-03', 35],
  ['3 May 1990', '2025-05-03', undefined],
])('ageInYears of %s on %s is %s', (birthDate, today, age) => {
  expect(ageInYears(birthDate, today)).toBe(age);
});

// Holds only in a time zone more than two hours behind UTC, so the tests depend on the configured
// zone.
test('dayOf returns the day in the local time zone', () => {
  expect(dayOf(parseDateTime('2024-03-06T02:00:00Z')!)).toBe('2024-03-05');
});

test('startOfDay ignores a time after the day', () => {
  expect(dayOf(startOfDay('2026-12-01T00:00:00.000Z'))).toBe('2026-12-01');
});

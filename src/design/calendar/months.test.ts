/*
 * Checks the calendar arithmetic at its edges: partial weeks, clock changes, turns of the year and
 * short months.
 */
import { expect, test } from 'vitest';
import { dayInMonth, endOfMonth, monthAfter, weeksBetween } from './months.ts';

// February 2027 begins on a Monday and fills exactly four weeks. August 2027 begins on a Sunday,
// which takes a week of its own, so there are six.
test.each([
  ['2027-02-01', '2027-02-28', 4],
  ['2027-08-01', '2027-08-31', 6],
  ['2027-03-01', '2027-03-01', 1],
  // The clocks change in this period, in Europe and in America.
  ['2026-10-05', '2026-11-03', 5],
])('weeksBetween %s and %s returns %i weeks', (first, last, count) => {
  const weeks = weeksBetween(first, last);
  expect(weeks).toHaveLength(count);
  const days = weeks.flat().filter((day) => day !== undefined);
  // The size of the set equals the number of days only if no day occurs twice.
  expect([days[0], days.at(-1), new Set(days).size]).toEqual([first, last, days.length]);
});

test('monthAfter and endOfMonth support a change of the year', () => {
  expect([monthAfter('2026-11-30', 2), monthAfter('2027-01-31', -1)]).toEqual([
    '2027-01-01',
    '2026-12-01',
  ]);
  expect(endOfMonth('2028-02-10')).toBe('2028-02-29');
});

// The higher day of the month wins: 31 over 5, cut to 28, then 20 over 5.
test.each([
  ['2027-01-31', '2027-01-05', '2027-02-28'],
  ['2027-01-05', '2027-01-20', '2027-02-20'],
])('dayInMonth with %s selected on %s returns %s for February', (selected, today, day) => {
  expect(dayInMonth('2027-02-01', selected, today)).toBe(day);
});

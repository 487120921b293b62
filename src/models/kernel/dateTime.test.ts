/*
 * These tests parse a text to whole microseconds and format it back, so each expected string
 * covers both directions at once. Rejected texts are tested apart, since they have nothing to
 * format.
 */
import { expect, test } from 'vitest';
import { formatDateTime, parseDateTime } from './dateTime.ts';

// Tests run in New York: local time is five hours behind UTC in winter, four in summer.
test.each([
  ['2024-03-05T08:30:00+01:00', '2024-03-05T07:30:00.000Z'],
  ['2024-03-05T08:30:00.120034+01:00', '2024-03-05T07:30:00.120034Z'],
  ['2024-03-05 07:30', '2024-03-05T12:30:00.000Z'],
  ['20240705', '2024-07-05T04:00:00.000Z'],
  ['2024-03-05T07:30:00,1234567Z', '2024-03-05T07:30:00.123456Z'],
  ['2024-03-05T07:30:00.120034z', '2024-03-05T07:30:00.120034Z'],
  ['1969-12-31T23:59:59.999999Z', '1969-12-31T23:59:59.999999Z'],
  ['9999-12-31T23:59:59.999999Z', '9999-12-31T23:59:59.999Z'],
  ['0050-01-01T00:00:00Z', '0050-01-01T00:00:00.000Z'],
  ['+012024-03-05T00:00:00Z', '+012024-03-05T00:00:00.000Z'],
])('parseDateTime reads %s as %s', (text, utc) => {
  expect(formatDateTime(parseDateTime(text)!)).toBe(utc);
});

// Only the last text matches the `ISO` pattern. Its year is beyond what a `Date` can hold, so the
// NaN has to become undefined.
test.each(['', 'yesterday', '2024-3-5', '2024-03-05T7:30', '2024-03-05Z', '+999999-01-01'])(
  'parseDateTime returns undefined for %j',
  (text) => {
    expect(parseDateTime(text)).toBeUndefined();
  },
);

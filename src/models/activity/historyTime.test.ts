/*
 * Checks that a workout is shown at its original wall clock time, and at its UTC start if the
 * local time is unusable.
 */
import { expect, test } from 'vitest';
import { formatDateTime, parseDateTime } from '../kernel/dateTime.ts';
import { historyDisplayTime } from './historyTime.ts';
import type { WorkoutHistory } from './workoutHistory.ts';

// Tests run in New York, five hours behind UTC.
test.each([
  ['2024-03-05T21:30:00Z', '2024-03-06T02:30:00.000Z'],
  ['0001-01-01T00:00:00Z', '2024-03-05T08:00:00.000Z'],
  ['5 March', '2024-03-05T08:00:00.000Z'],
  [undefined, '2024-03-05T08:00:00.000Z'],
])('historyDisplayTime of a workout with the local time %s is %s', (localTimestamp, shown) => {
  const utcTimestamp = parseDateTime('2024-03-05T08:00:00Z');
  const history = { localTimestamp, utcTimestamp } as WorkoutHistory;
  expect(formatDateTime(historyDisplayTime(history))).toBe(shown);
});

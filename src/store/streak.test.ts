/*
 * Checks the weekly streak warning and the 30-day activity overview with fixed dates, passing
 * today as an argument instead of setting the clock. The dates lie around New Year, so the
 * comparison of days as text is also tested across a change of year.
 */
import { expect, test } from 'vitest';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import type { DailyMetrics } from '#models/progress/statistics.ts';
import { Streaks } from '#models/progress/streaks.ts';
import { newAppState } from './newAppState.ts';
import { activityDays, isStreakAtRisk } from './streak.ts';

// The week runs from Monday, 2026-12-28, to Sunday, 2027-01-03, and the warning can start on
// Thursday, 2026-12-31. A workout on 2026-12-27 belongs to the week before, so it doesn't prevent
// the warning.
test.each([
  ['is false on Wednesday', '2026-12-30', '2026-12-24', false],
  ['is true on Thursday without a workout in this week', '2026-12-31', '2026-12-27', true],
  ['is still true on Sunday', '2027-01-03', '2026-12-27', true],
  ['is false after a workout on Monday', '2026-12-31', '2026-12-28', false],
  ['is false until the past workouts are loaded', '2026-12-31', undefined, false],
])('isStreakAtRisk %s', (_when, today, lastWorkout, isAtRisk) => {
  const done = (day: string) =>
    ({ utcTimestamp: parseDateTime(`${day}T18:00:00`) }) as WorkoutHistory;
  const state = newAppState({
    secureStorage: SecureStorage.make({ userInfo: UserInfo.make({ id: 'me' }) }),
    userStreaks: new Map([['me', Streaks.make({ userId: 'me', currentStreak: 3, maxStreak: 3 })]]),
    workoutHistories: lastWorkout === undefined ? undefined : [done(lastWorkout)],
  });
  expect(isStreakAtRisk(state, today)).toBe(isAtRisk);
});

test('activityDays covers 30 days, whether or not the dates contain a time', () => {
  const on = (date: string) => ({ date, totalWorkouts: 1 }) as DailyMetrics;
  const { active } = activityDays(
    [on('2026-12-01T00:00:00Z'), on('2026-12-02T00:00:00Z'), on('2026-12-31')],
    '2026-12-31',
  );
  // The first of the 30 days is 2026-12-31 minus 29 days, which is 2026-12-02, so December 1 is
  // left out. The day is cut from the text: converting midnight UTC to a time zone west of it
  // would move December 2 out of the range.
  expect([...active]).toEqual(['2026-12-02', '2026-12-31']);
});

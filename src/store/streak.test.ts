import { expect, test } from 'vitest';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import type { DailyMetrics } from '#models/progress/statistics.ts';
import { Streaks } from '#models/progress/streaks.ts';
import { newAppState } from './newAppState.ts';
import { activityDays, isStreakAtRisk } from './streak.ts';

test.each([
  ['on Wednesday there is time', '2026-12-30', '2026-12-24', false],
  ['on Thursday it has to be said', '2026-12-31', '2026-12-27', true],
  ['on Sunday, too', '2027-01-03', '2026-12-27', true],
  ['a workout on Monday has saved it', '2026-12-31', '2026-12-28', false],
  ['nobody knows the past workouts yet', '2026-12-31', undefined, false],
])('a streak is at risk: %s', (_when, today, lastWorkout, isAtRisk) => {
  const done = (day: string) =>
    ({ utcTimestamp: parseDateTime(`${day}T18:00:00`) }) as WorkoutHistory;
  const state = newAppState({
    secureStorage: SecureStorage.make({ userInfo: UserInfo.make({ id: 'me' }) }),
    userStreaks: new Map([['me', Streaks.make({ userId: 'me', currentStreak: 3, maxStreak: 3 })]]),
    workoutHistories: lastWorkout === undefined ? undefined : [done(lastWorkout)],
  });
  expect(isStreakAtRisk(state, today)).toBe(isAtRisk);
});

test('thirty days are thirty, whether or not the cloud adds a time to them', () => {
  const on = (date: string) => ({ date, totalWorkouts: 1 }) as DailyMetrics;
  const { active } = activityDays(
    [on('2026-12-01T00:00:00Z'), on('2026-12-02T00:00:00Z'), on('2026-12-31')],
    '2026-12-31',
  );
  expect([...active]).toEqual(['2026-12-02', '2026-12-31']);
});

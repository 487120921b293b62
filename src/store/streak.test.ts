import { expect, test } from 'vitest';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { Streaks } from '#models/progress/streaks.ts';
import { newAppState } from './newAppState.ts';
import { isStreakAtRisk } from './streak.ts';

test.each([
  ['on Wednesday there is time', '2026-12-30', '2026-12-24', false],
  ['on Thursday it has to be said', '2026-12-31', '2026-12-27', true],
  ['on Sunday, too', '2027-01-03', '2026-12-27', true],
  ['a workout on Monday has saved it', '2026-12-31', '2026-12-28', false],
])('a streak is at risk: %s', (_when, today, lastWorkout, isAtRisk) => {
  const utcTimestamp = parseDateTime(`${lastWorkout}T18:00:00`);
  const state = newAppState({
    secureStorage: SecureStorage.make({ userInfo: UserInfo.make({ id: 'me' }) }),
    userStreaks: new Map([['me', Streaks.make({ userId: 'me', currentStreak: 3, maxStreak: 3 })]]),
    workoutHistories: [{ utcTimestamp } as WorkoutHistory],
  });
  expect(isStreakAtRisk(state, today)).toBe(isAtRisk);
});

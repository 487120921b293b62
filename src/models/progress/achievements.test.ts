/*
 * Checks which calendar day an achievement belongs to, and which achievement represents a day. The
 * cases cover the local time, the fallback to the creation time, and achievements without either.
 */
import { expect, test } from 'vitest';
import { parseDateTime } from '../kernel/dateTime.ts';
import { UserAchievement, achievementDay, achievementsByDay } from './achievements.ts';

// Tests run in New York, where it is still May when June begins in UTC.
test.each([
  ['2024-05-31T23:00:00Z', '2024-06-01T07:00:00Z', '2024-05-31'],
  [undefined, '2024-06-01T02:00:00Z', '2024-05-31'],
  ['last May', '2024-06-01T02:00:00Z', '2024-05-31'],
  [undefined, undefined, undefined],
])(
  'achievementDay of an achievement with the local time %s, created at %s, is %s',
  (localTimestamp, createdAt, day) => {
    // In the first case, the creation time is 03:00 on June 1 in New York, so May 31 can only come
    // from the local time.
    const achievement = UserAchievement.make({
      achievementId: 'a',
      name: '',
      localTimestamp,
      createdAt: createdAt === undefined ? undefined : parseDateTime(createdAt),
    });
    expect(achievementDay(achievement)).toBe(day);
  },
);

test('achievementsByDay returns the last achievement of each day', () => {
  const earned = (achievementId: string, localTimestamp?: string) =>
    UserAchievement.make({ achievementId, name: '', localTimestamp });
  const days = achievementsByDay([
    earned('morning', '2024-05-31T07:00:00Z'),
    earned('evening', '2024-05-31T19:00:00Z'),
    earned('timeless'),
  ]);
  // `evening` replaces `morning` under the same key, and `timeless` has no day, so it is left out.
  expect([...days].map(([day, { achievementId }]) => [day, achievementId])).toEqual([
    ['2024-05-31', 'evening'],
  ]);
});

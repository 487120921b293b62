import { expect, test } from 'vitest';
import { dayOf } from '../kernel/calendarDay.ts';
import { parseDateTime } from '../kernel/dateTime.ts';
import { UserAchievement, earnedAt } from './achievements.ts';

// Tests run in New York, where it is still May when June begins in UTC.
test.each([
  ['2024-05-31T23:00:00Z', '2024-06-01T07:00:00Z', '2024-05-31'],
  [undefined, '2024-06-01T02:00:00Z', '2024-05-31'],
  ['last May', '2024-06-01T02:00:00Z', '2024-05-31'],
  [undefined, undefined, undefined],
])('an achievement of %s, stored at %s, was earned on %s', (localTimestamp, createdAt, day) => {
  const achievement = UserAchievement.make({
    achievementId: 'a',
    name: '',
    localTimestamp,
    createdAt: createdAt === undefined ? undefined : parseDateTime(createdAt),
  });
  const earned = earnedAt(achievement);
  expect(earned === undefined ? undefined : dayOf(earned)).toBe(day);
});

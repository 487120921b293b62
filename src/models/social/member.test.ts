/*
 * Tests how names are joined and how the age on the leaderboard changes on a birthday, using a
 * fake clock.
 */
import { expect, test, vi } from 'vitest';
import { parseDateTime } from '../kernel/dateTime.ts';
import type { LeaderboardMember } from './leaderboard.ts';
import { leaderboardMemberAge } from './leaderboard.ts';
import { joinFirstAndLastName } from './member.ts';

test.each([
  ['Ana', 'López', 'Ana López'],
  ['Ana', undefined, 'Ana'],
  [undefined, 'López', 'López'],
  ['', '', ''],
  [undefined, undefined, undefined],
])('joinFirstAndLastName of %s and %s is %s', (firstName, lastName, name) => {
  expect(joinFirstAndLastName({ firstName, lastName })).toBe(name);
});

test.each(['1990-05-03T00:00:00Z', '1990-05-03'])(
  'leaderboardMemberAge of a member born at %s increases on May 3',
  (text) => {
    // On May 2, 2025 the member is still 34, and a day later 35. Noon UTC is the same calendar day
    // everywhere from UTC-12 to UTC+11.
    vi.useFakeTimers({ now: new Date('2025-05-02T12:00:00Z') });
    // The cast is enough because `leaderboardMemberAge` reads nothing but `dateOfBirth`.
    const member = { dateOfBirth: parseDateTime(text) } as LeaderboardMember;
    expect(leaderboardMemberAge(member)).toBe(34);
    vi.setSystemTime(new Date('2025-05-03T12:00:00Z'));
    expect(leaderboardMemberAge(member)).toBe(35);
  },
);

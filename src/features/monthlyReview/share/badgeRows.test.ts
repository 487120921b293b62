/*
 * Checks how badgeRows splits, deduplicates and limits badges, with each row written as a string
 * of letters.
 */
import { expect, test } from 'vitest';
import { UserAchievement } from '#models/progress/achievements.ts';
import { badgeRows } from './badgeRows.ts';

test.each([
  ['one row for one badge', 'a', ['a']],
  ['repeated badges if there are at most four', 'aab', ['aa', 'b']],
  ['one badge in the first row if there are six', 'abcdef', ['a', 'bcdef']],
  ['at most eight different badges', 'aabcdefghi', ['ab', 'cdefgh']],
])('badgeRows returns %s', (_case, earned, rows) => {
  // Each letter becomes one achievement, so a repeated letter is a repeated badge: "aab" is three
  // achievements with two ids.
  const achievements = Array.from(earned, (id) =>
    UserAchievement.make({ achievementId: id, name: id }),
  );
  expect(badgeRows(achievements).map((row) => row.map(({ name }) => name).join(''))).toEqual(rows);
});

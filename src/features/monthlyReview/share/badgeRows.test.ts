import { expect, test } from 'vitest';
import { UserAchievement } from '#models/progress/achievements.ts';
import { badgeRows } from './badgeRows.ts';

test.each([
  ['one alone', 'a', ['a']],
  ['few with what was earned twice', 'aab', ['aa', 'b']],
  ['six below the first', 'abcdef', ['a', 'bcdef']],
  ['more only once each, and eight at most', 'aabcdefghi', ['ab', 'cdefgh']],
])('%s', (_case, earned, rows) => {
  const achievements = Array.from(earned, (id) =>
    UserAchievement.make({ achievementId: id, name: id }),
  );
  expect(badgeRows(achievements).map((row) => row.map(({ name }) => name).join(''))).toEqual(rows);
});

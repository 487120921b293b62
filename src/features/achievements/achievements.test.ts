/*
 * Tests the pure functions that prepare achievements for the screens: grouping badges, picking
 * achievements by id and choosing the dates to show. The entries are built with just an id, a day
 * and sometimes a workout.
 */
import { expect, test } from 'vitest';
import { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { UserAchievement } from '#models/progress/achievements.ts';
import { achievementSections } from './achievementSections.ts';
import { earnedAchievements, earnedDates } from './earnedAchievements.ts';

const earnedOn = (achievementId: string, day: string, workoutActivityId?: string) =>
  UserAchievement.make({
    achievementId,
    name: achievementId,
    createdAt: parseDateTime(`${day}T12:00:00Z`),
    workoutActivityId,
  });

test('achievementSections groups a repeated badge, but counts it each time', () => {
  // The two entries of "a" enclose "b", so grouping has to bring them together. The one from March
  // is the newest, which puts "a" ahead of "b".
  const completedAchievements = [
    earnedOn('a', '2026-01-01'),
    earnedOn('b', '2026-02-01'),
    earnedOn('a', '2026-03-01'),
  ];
  const sections = achievementSections([
    { name: '', achievementType: 'badge', completedAchievements, nextAchievements: undefined },
  ]);
  expect(sections.badgeCount).toBe(3);
  expect(sections.badges.map((group) => group.map(({ name }) => name))).toEqual([
    ['a', 'a'],
    ['b'],
  ]);
});

test('earnedAchievements keeps the order of the ids', () => {
  const known = ['a', 'b', 'c'].map((id) => earnedOn(id, '2026-01-01'));
  // "lost" isn't among the known achievements and the second "c" is a duplicate, so two of the
  // four ids remain.
  const pages = earnedAchievements(known, ['c', 'lost', 'a', 'c']);
  expect(pages.map(([{ name }]) => name)).toEqual(['c', 'a']);
});

test('earnedDates returns the dates of the workouts, unless the clock of the trainer wasn’t set', () => {
  const startedOn = (id: string, day: string) =>
    [id, { id, utcTimestamp: parseDateTime(`${day}T12:00:00Z`) } as WorkoutHistory] as const;
  // A date counts as real from 1971 on, so the workout "unset" falls out.
  const workouts = new Map([startedOn('good', '2026-01-02'), startedOn('unset', '1970-01-02')]);
  // Recorded in May for a workout in January, which shows that the date of the workout wins.
  const good = earnedOn('a', '2026-05-05', 'good');
  const unset = earnedOn('a', '2026-06-06', 'unset');
  expect(earnedDates([unset, good], workouts)).toEqual([workouts.get('good')!.utcTimestamp]);
  // No real workout date is left here, so the date of the entry itself is returned.
  expect(earnedDates([unset], workouts)).toEqual([unset.createdAt]);
});

import { expect, test } from 'vitest';
import type { AppState } from '#models/AppState.ts';
import { UserAchievement } from '#models/progress/achievements.ts';
import { StatisticWorkouts } from '#models/progress/statistics.ts';
import { newAppState } from '#store/newAppState.ts';
import { homeAlerts } from './homeAlerts.ts';

const workouts = (total: number) =>
  new Map([['workouts', StatisticWorkouts.make({ total })]] as const);
const earned = (...ids: readonly string[]) =>
  ids.map((achievementId) => UserAchievement.make({ achievementId, name: '' }));

test.each<[string, string, Partial<AppState>, readonly string[]]>([
  ['a month with workouts waits from its end', '2027-03-01', {}, ['monthlyReview']],
  ['a day earlier it is another month', '2027-02-28', {}, []],
  [
    'a review that was seen is no news',
    '2027-03-01',
    { hasSeenMonthlyReview: new Map([['Feb 2027', true]]) },
    [],
  ],
  [
    'new achievements come first',
    '2027-03-01',
    { recentAchievements: earned('a', 'b') },
    ['newAchievement', 'monthlyReview'],
  ],
  [
    'one is news though another of the day was seen',
    '2027-02-28',
    { recentAchievements: earned('a', 'b'), viewedAchievementIds: new Set(['a']) },
    ['newAchievement'],
  ],
  [
    'once all were seen, none is',
    '2027-02-28',
    { recentAchievements: earned('a', 'b'), viewedAchievementIds: new Set(['a', 'b']) },
    [],
  ],
  [
    'maintenance comes before all',
    '2027-03-01',
    { featureFlagsLaunchDarkly: new Map([['server_maintenance_upcoming', true]]) },
    ['systemMaintenance', 'monthlyReview'],
  ],
])('%s', (_what, today, given, alerts) => {
  const state = newAppState({
    monthlyStatistics: new Map([['2027-02-28', workouts(1)]]),
    ...given,
  });
  expect(homeAlerts(state, today)).toEqual(alerts);
});

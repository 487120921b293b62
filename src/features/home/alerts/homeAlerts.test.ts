/*
 * Checks which alerts homeAlerts returns, and in which order, for different days and states.
 */
import { expect, test } from 'vitest';
import type { AppState } from '#models/AppState.ts';
import { UserAchievement } from '#models/progress/achievements.ts';
import { StatisticWorkouts } from '#models/progress/statistics.ts';
import { newAppState } from '#store/newAppState.ts';
import { homeAlerts } from './homeAlerts.ts';

/**
 * Has the shape of one month's entry in the statistics, reduced to the total that the review
 * depends on.
 */
const workouts = (total: number) =>
  new Map([['workouts', StatisticWorkouts.make({ total })]] as const);
const earned = (...ids: readonly string[]) =>
  ids.map((achievementId) => UserAchievement.make({ achievementId, name: '' }));

// Each case has a name, today's date, changes to the state and the expected alerts. All of them
// share one workout in February. On 2027-03-01 the review therefore waits unless it has been
// viewed. On 2027-02-28 the previous month is January, which has no statistics, so the achievement
// cases with that date aren't mixed with a review.
test.each<[string, string, Partial<AppState>, readonly string[]]>([
  [
    'shows the review of a month with workouts when it has ended',
    '2027-03-01',
    {},
    ['monthlyReview'],
  ],
  ['shows no review on the last day of the month', '2027-02-28', {}, []],
  [
    'leaves out a review that the member has viewed',
    '2027-03-01',
    { hasSeenMonthlyReview: new Map([['Feb 2027', true]]) },
    [],
  ],
  [
    'puts new achievements before the review',
    '2027-03-01',
    { recentAchievements: earned('a', 'b') },
    ['newAchievement', 'monthlyReview'],
  ],
  [
    'shows an achievement if the member has only viewed another one',
    '2027-02-28',
    { recentAchievements: earned('a', 'b'), viewedAchievementIds: new Set(['a']) },
    ['newAchievement'],
  ],
  [
    'leaves out achievements that the member has viewed',
    '2027-02-28',
    { recentAchievements: earned('a', 'b'), viewedAchievementIds: new Set(['a', 'b']) },
    [],
  ],
  [
    'puts maintenance first',
    '2027-03-01',
    { featureFlagsLaunchDarkly: new Map([['server_maintenance_upcoming', true]]) },
    ['systemMaintenance', 'monthlyReview'],
  ],
])('homeAlerts %s', (_what, today, given, alerts) => {
  // The changes of a case come last, so they would also win over the shared statistics.
  const state = newAppState({
    monthlyStatistics: new Map([['2027-02-28', workouts(1)]]),
    ...given,
  });
  expect(homeAlerts(state, today)).toEqual(alerts);
});

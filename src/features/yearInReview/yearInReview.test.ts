import { expect, test } from 'vitest';
import { Coach } from '#models/catalogue/coach.ts';
import { freeLiftWorkoutId } from '#models/catalogue/specialWorkouts.ts';
import { Achievement, UserAchievement } from '#models/progress/achievements.ts';
import { ChartData } from '#models/progress/charts.ts';
import { StrengthScoreActivity } from '#models/progress/strengthScore.ts';
import { YearInReviewStat, YearInReviewTopWorkout } from '#models/progress/yearInReview.ts';
import { newAppState } from '#store/newAppState.ts';
import { equivalentForVolume } from './equivalents.ts';
import { monthsToChart } from './monthsToChart.ts';
import { durationTexts } from './pages/Duration.tsx';
import { reviewYear } from './reviewYear.ts';
import { storyPagesOf } from './storyPages.ts';
import { selectYearInReview, strengthScoreIncrease } from './yearInReview.ts';

const score = (overall: number) =>
  StrengthScoreActivity.make({
    id: '',
    upper: 1,
    lower: 1,
    core: 1,
    overall,
    activityTime: 0 as never,
  });
const badge = (id: string, description: string) =>
  UserAchievement.make({
    achievementId: id,
    name: id,
    achievement: Achievement.make({
      id,
      name: id,
      description,
      shortDescription: '',
      achievementCategoryId: '',
      assetId: id,
    }),
  });
const stats = (workoutId: string) =>
  YearInReviewStat.make({
    totalWorkouts: 12,
    totalDuration: 0,
    totalVolume: 0,
    topCoach: 'gone',
    topMovement: 'unknown',
    highestVolumeWorkout: YearInReviewTopWorkout.make({ workoutId }),
  });

test.each([
  ['no data', {}, []],
  [
    'coach, movement and workout are not in the store',
    {
      yearInReviewStats: stats('gone'),
      coaches: new Map([['joe', Coach.make({ id: 'joe', name: 'Joe' })]]),
    },
    ['Total Workouts'],
  ],
  [
    'the best workout is a free lift',
    { yearInReviewStats: stats(freeLiftWorkoutId), lastYearStrengthScoreActivities: [score(400)] },
    ['Total Workouts', 'Strength Score', 'Top Workout'],
  ],
])('storyPagesOf leaves out pages without data: %s', (_what, known, expected) => {
  const year = selectYearInReview({ ...newAppState(), ...known });
  const names = storyPagesOf(year).map(({ name }) => name.replace('Year In Review ', ''));
  expect(names).toEqual(['Introduction', ...expected, 'Conclusion']);
});

test('selectYearInReview counts an achievement once even if its description has changed', () => {
  const earned = [badge('a', 'New'), badge('b', ''), badge('a', 'Old')];
  const year = selectYearInReview({ ...newAppState(), achievementsYearInReview: earned });
  expect(year.achievements.map(({ achievement, times }) => [achievement.id, times])).toEqual([
    ['a', 2],
    ['b', 1],
  ]);
});

test.each([
  [[], 0],
  [[0, 100], 0],
  [[400, 300, 500], 25],
  [[300, 301], 0],
  [[200, 201], 1],
  [[200, 199], -1],
])('strengthScoreIncrease of the scores %j is %d percent', (scores, percent) => {
  expect(strengthScoreIncrease(scores.map(score))).toBe(percent);
});

test.each([
  [499, undefined],
  [500, 'The equivalent\nof lifting a Hot Air Balloon'],
  [999, 'The equivalent\nof lifting a Hot Air Balloon'],
  [350_000, 'The equivalent\nof lifting an Antarctic Blue Whale'],
  [4_499_999, 'The equivalent\nof lifting the Space Shuttle'],
  [4_500_000, 'The equivalent\nof lifting 100 Bank Vault Doors'],
  [20_000_000, 'The equivalent\nof lifting 25 Boeing 747 Airplanes'],
])('equivalentForVolume of %d pounds is %j', (pounds, text) => {
  const equivalent = equivalentForVolume(pounds);
  expect(equivalent && `${equivalent.lead} ${equivalent.name}`).toBe(text);
});

test.each([
  [1, 12],
  [6, 12],
  [7, 6],
  [9, 6],
  [10, 3],
])('monthsToChart with the first workout in month %d returns %d months', (first, count) => {
  const months = Array.from({ length: 12 }, (_, index) =>
    ChartData.make({
      date: `2026-${String(12 - index).padStart(2, '0')}-01`,
      total: 12 - index >= first ? 3 : 0,
    }),
  );
  const shown = monthsToChart(months);
  expect([shown.length, shown.at(-1)!.date]).toEqual([count, '2026-12-01']);
});

test.each([
  [59, '0 mins', ''],
  [3_599, '59 mins', '59 minutes'],
  [3_600.9, '1 hr', '1 hour'],
  [7_200, '2 hrs', '2 hours'],
])('durationTexts of %d seconds are "%s" and "%s"', (seconds, short, spoken) => {
  expect(durationTexts(seconds)).toEqual({ short, spoken });
});

test('reviewYear is the previous year until the end of February', () => {
  expect(['2027-02-28', '2027-03-01'].map(reviewYear)).toEqual([2026, 2027]);
});

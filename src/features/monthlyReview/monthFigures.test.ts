/*
 * Checks how the figures of a month are derived from totals and daily charts, and which month is
 * chosen for a link. The fixtures put days of April and May into a single chart, because the
 * comparison reads the previous month from the chart of the reviewed one.
 */
import { expect, test } from 'vitest';
import { reviewChartKey } from '#api/responses/chartKey.ts';
import { Chart, ChartData } from '#models/progress/charts.ts';
import type { Statistic, StatisticType } from '#models/progress/statistics.ts';
import { StatisticVolume, StatisticWorkouts } from '#models/progress/statistics.ts';
import { monthFigures, offeredMonth } from './monthFigures.ts';

const MAY = '2024-05-31';

/**
 * Builds the charts of a statistic with one daily chart, stored under the review key of May. Extra
 * fields such as the totals of both months can be added.
 */
const chart = (totals: Readonly<Record<string, number>>, more: Partial<Chart> = {}) =>
  new Map([
    [
      'day' as const,
      new Map([
        [
          reviewChartKey(MAY),
          Chart.make({
            ...more,
            chartData: Object.entries(totals).map(([date, total]) =>
              ChartData.make({ date, total }),
            ),
          }),
        ],
      ]),
    ],
  ]);

test('monthFigures compares a month with the previous one, and returns only increases', () => {
  const statistics = new Map<StatisticType, Statistic>([
    [
      'workouts',
      StatisticWorkouts.make({
        total: 9,
        totalDuration: 14_400,
        charts: chart(
          { '2024-04-02': 1, '2024-04-30': 0, '2024-05-01': 2, '2024-05-02': 1 },
          { totalWorkouts: 12, totalDuration: 21_600 },
        ),
      }),
    ],
    [
      'volume',
      StatisticVolume.make({
        total: 3_000,
        charts: chart({ '2024-04-02': 1_000, '2024-04-03': 1_000, '2024-05-01': 3_000 }),
      }),
    ],
  ]);
  const month = monthFigures(
    { monthlyStatistics: new Map([[MAY, statistics]]), strengthScoreActivityAllTime: undefined },
    MAY,
  );
  // Gains are relative to the current value. Volume rose from 2,000 to 3,000, and 1,000 / 3,000
  // gives 33. Time before is 21,600 - 14,400 = 7,200, which gives 50. Workouts before are 12 - 9 =
  // 3, and 6 / 9 gives 67. April 30 has a total of 0, so one active day is compared with two,
  // which gives 50.
  expect(month).toMatchObject({
    volume: { value: 3_000, gain: 33 },
    time: { value: 14_400, gain: 50 },
    workouts: { value: 9, gain: 67 },
    activeDays: { value: 2, gain: 50 },
    strengthScore: undefined,
  });
  // The days come from the volume chart, so May 2, which has only a workout, is missing.
  expect(month!.days.map(({ date }) => date)).toEqual(['2024-05-01']);
});

// The statistic has totals but no charts, so the result must be undefined rather than figures with
// false gains.
test('monthFigures returns undefined if only the totals have loaded', () => {
  const workouts = StatisticWorkouts.make({ total: 5, totalDuration: 14_400 });
  const monthlyStatistics = new Map([[MAY, new Map([['workouts' as const, workouts]])]]);
  expect(
    monthFigures({ monthlyStatistics, strengthScoreActivityAllTime: [] }, MAY),
  ).toBeUndefined();
});

// The cases are an exact match, a month before the list, which gives the first entry, and a month
// after it, which gives the last.
test.each([
  [2024, 4, 1],
  [2019, 7, 0],
  [2031, 1, 2],
])('offeredMonth returns the available month closest to %d-%d', (year, month, index) => {
  expect(offeredMonth(['2024-03-31', '2024-04-30', '2024-05-31'], year, month)).toBe(index);
});

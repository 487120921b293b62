/*
 * Checks the score, range and change that goalWeek finds on January 2, 2027. That Saturday still
 * belongs to ISO week 53 of 2026, so a key built from the calendar year would find nothing.
 */
import { expect, test } from 'vitest';
import type { Goal } from '#models/catalogue/goals.ts';
import { GoalMetric, MetricScore, TargetScore } from '#models/catalogue/goals.ts';
import { goalWeek } from './goalWeeks.ts';

const goal = { id: 'goal' } as Goal;
const target = (weekNumber: number, value: number) =>
  TargetScore.make({
    userId: 'me',
    metricId: 'metric',
    target: value,
    lowRange: value - 10,
    highRange: value + 10,
    weekNumber,
  });

// In the first case, the change is 100 * (120 - 100) / 100 = 20, and the lower end is 120 - 10 =
// 110. A single target gives no change, because there is nothing to compare it with.
test.each([
  [
    'compares a new target with the previous one',
    [target(202_653, 120), target(202_652, 100)],
    20,
    110,
  ],
  ['has no change for the first target', [target(202_653, 120)], undefined, 110],
  ['uses an old target if there is no new one', [target(202_601, 100)], undefined, 90],
  ['has no range without a target', [], undefined, undefined],
])('goalWeek in the first days of 2027: %s', (_what, targets, change, lowRange) => {
  const week = goalWeek(
    goal,
    {
      goalMetrics: [GoalMetric.make({ id: 'metric', goalId: 'goal' })],
      targetScores: new Map([['metric', targets]]),
      metricScores: new Map([
        [
          'metric',
          [MetricScore.make({ userId: 'me', metricId: 'metric', score: 7, weekNumber: 202_653 })],
        ],
      ]),
    },
    '2027-01-02',
  );
  expect(week).toMatchObject({ change, score: 7 });
  expect(week.range?.lowRange).toBe(lowRange);
});

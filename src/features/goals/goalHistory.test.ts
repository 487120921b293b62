/*
 * Checks the weekly keys of goalHistory and the date ranges of weekSpan and historySpan, mainly
 * around a new year.
 */
import { expect, test } from 'vitest';
import type { TargetScore } from '#models/catalogue/goals.ts';
import { goalHistory, historySpan, weekSpan } from './goalHistory.ts';

const ids = { userId: 'me', metricId: 'volume' };
const target = (weekNumber: number, lowRange: number): TargetScore => ({
  ...ids,
  weekNumber,
  lowRange,
  target: lowRange,
  highRange: lowRange,
});

test('goalHistory continues across the new year, and fills weeks without a score or target', () => {
  const scores = [{ ...ids, score: 7, weekNumber: 202_053 }];
  const targets = [target(202_052, 10), target(202_101, 20)];
  // 2020 has 53 ISO weeks, so the three keys are 202052, 202053 and 202101. Week 202053 has no
  // target and takes the first one, 10.
  const history = goalHistory(scores, targets, { weeks: 3, today: '2021-01-06' });
  expect(history.scores.map(({ score }) => score)).toEqual([0, 7, 0]);
  expect(history.targets.map(({ lowRange }) => lowRange)).toEqual([10, 10, 20]);
  expect(goalHistory([], [], { weeks: 52, today: '2021-01-06' }).scores).toHaveLength(52);
});

// For 8 weeks, 49 days before Sunday, June 14 is April 26, whose week starts on April 20.
test.each([
  [weekSpan('2025-12-24'), 'Dec 22 - 28'],
  [weekSpan('2025-12-31'), 'Dec 29 - Jan 4'],
  [historySpan(8, '2026-06-10'), 'Apr 20 - Jun 14'],
  [historySpan(52, '2026-06-10'), 'Jun 16, 2025 - Jun 10, 2026'],
])('weekSpan and historySpan return %s', (span, expected) => expect(span).toBe(expected));

/*
 * Tests how the member's choices and the scores become rows. `chosen` passes choices through
 * `memberGoals`, and `shown` flattens the rows of `goalRows` to strings, so one comparison covers
 * order, segments and kind.
 */
import { expect, test } from 'vitest';
import { noInterestId } from '#features/goals/goalChoices.ts';
import { ContentTrainingEffectGoal, Goal, UserGoal } from '#models/catalogue/goals.ts';
import { goalRows, hasGoals, memberGoals } from './goalRows.ts';

const goals = ['strength', 'growth', 'balance', noInterestId].map((id) =>
  Goal.make({ id, name: id, description: '' }),
);
/**
 * The scores mix both scales: 90 is read as a percentage and fills 9 segments, 0.74 as a fraction
 * and fills 7. `withdrawn` isn't among the goals, so it must never appear as a row.
 */
const scores = [
  { goalId: 'balance', score: 0.3 },
  { goalId: 'strength', score: 90 },
  { goalId: 'growth', score: 0.74 },
  { goalId: 'withdrawn', score: 1 },
].map((one) => ContentTrainingEffectGoal.make(one));
const chosen = (...pairs: readonly [goalId: string, tier: number][]) =>
  memberGoals(
    pairs.map(([goalId, tier]) => UserGoal.make({ goalId, tier })),
    goals,
  );
const shown = (own: ReturnType<typeof memberGoals>, isAll: boolean) =>
  goalRows(scores, goals, own, isAll).map(
    ({ name, segments, kind }) => `${name} ${segments} ${kind}`,
  );

test('goalRows lists only the member’s goals, or all goals', () => {
  const own = chosen(['strength', 3], ['growth', 2], ['withdrawn', 3]);
  expect(shown(own, false)).toEqual(['growth 7 focusArea', 'strength 9 interest']);
  expect(shown(own, true)).toEqual([
    'balance 3 other',
    'growth 7 focusArea',
    'strength 9 interest',
  ]);
});

test('hasGoals ignores the choice "no interest"', () => {
  expect(hasGoals(chosen([noInterestId, 3]))).toBe(false);
});

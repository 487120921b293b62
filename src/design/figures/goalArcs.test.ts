/*
 * Checks the ring of a weekly target, including an empty range and a score of NaN. `toMatchObject`
 * compares only the fields that a case lists.
 */
import { expect, test } from 'vitest';
import type { GoalScore } from './goalArcs.ts';
import { goalArcs } from './goalArcs.ts';

interface Case extends GoalScore {
  readonly is: Partial<ReturnType<typeof goalArcs>>;
}

// Without `rangeBottom`, a top of 100 gives a target of 83, and 0.17 / 0.00575 = 29.57 is cut to
// 29 ticks.
test.each<Case>([
  { score: 0, rangeTop: 100, rangeBottom: 0, is: { progress: 0, isReached: false } },
  { score: 50, rangeTop: 100, is: { progress: 0.5, target: 0.83, isReached: false } },
  { score: 83, rangeTop: 100, is: { isReached: true, isExceeded: false, tickCount: 29 } },
  { score: 100, rangeTop: 100, rangeBottom: 100, is: { isExceeded: false, tickCount: 0 } },
  { score: 130, rangeTop: 100, is: { progress: 1, isReached: true, isExceeded: true } },
  { score: 5, rangeTop: 0, is: { progress: 0, target: 0, isReached: false, isExceeded: false } },
  { score: NaN, rangeTop: 100, is: { progress: 0, isReached: false, isExceeded: false } },
])('goalArcs fills the ring for a score of $score with the top $rangeTop', ({ is, ...scored }) => {
  expect(goalArcs(scored)).toMatchObject(is);
});

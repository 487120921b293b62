/*
 * Checks which cards are offered for the available data, and how a change is formatted.
 */
import { expect, test } from 'vitest';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { changeText, selfieCardsFor } from './selfieCards.ts';

const movementSets = [{ sets: [{ prs: ['work', 'power'] }] }];
const strong = { totalWork: 900, totalVolume: 500 };

test.each([
  { what: 'no data', workout: {}, score: 0, cards: ['workoutInfo', 'base'] },
  {
    what: 'a first workout',
    workout: strong,
    score: 0,
    cards: ['workoutInfo', 'volume', 'base'],
  },
  {
    what: 'all but achievements',
    workout: { ...strong, movementSets },
    score: 300,
    cards: ['workoutInfo', 'workoutStats', 'volume', 'strengthScore', 'prs', 'base'],
  },
])(
  'selfieCardsFor returns the cards for the available data: $what',
  ({ workout, score, cards }) => {
    // The rows hold only the fields that the selection reads, hence the cast. 'workoutInfo' and
    // 'base' are in each row because they have no condition.
    const done = workout as unknown as WorkoutHistory;
    const facts = { workout: done, strengthScore: score, achievements: [] };
    expect(selfieCardsFor(facts)).toEqual(cards);
  },
);

// For 101.5 after 100, the change is 1.5 * 100 / 100 = 1.5. A previous 0 would mean a division by
// zero, and a current 0 counts as missing, not as -100%.
test.each([
  [105, 100, '+5%'],
  [99, 100, '-1%'],
  [101.5, 100, '+1.5%'],
  [100, 100, ''],
  [105, 0, ''],
  [0, 100, ''],
])('changeText of %s after %s is %j', (current, previous, text) => {
  expect(changeText(current, previous)).toBe(text);
});

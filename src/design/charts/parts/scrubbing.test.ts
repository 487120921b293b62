/*
 * Checks which point a finger selects, both while it moves and by plain distance.
 */
import { expect, test } from 'vitest';
import { nearestIndex } from './plot.ts';
import { indexOnTheWay } from './scrubbing.ts';

const row = [0, 10, 20, 30, 40, 50, 60];

// A finger at 45 lies between indexes 4 and 5: coming from the left it has reached 4, from the
// right 5. The chosen index 12 is first reduced to 6, the last one.
test.each([
  ['rightwards to between two points', 2, 45, false, 4],
  ['leftwards to the same place', 6, 45, true, 5],
  ['leftwards from a point before it', 4, 45, true, 4],
  ['rightwards from a point behind it', 5, 45, false, 5],
  ['onto a point', 2, 50, false, 5],
  ['beyond the first one', 3, -5, true, 0],
  ['beyond the last one', 3, 99, false, 6],
  ['after points were removed', 12, 55, true, 6],
])(
  'indexOnTheWay never moves against a finger that moves %s',
  (_, chosen, x, isLeftwards, index) => {
    expect(indexOnTheWay(row, chosen, x, isLeftwards)).toBe(index);
  },
);

// 15 is equally far from 10 and 20, and the left one wins.
test.each([
  [-5, 0],
  [14, 1],
  [15, 1],
  [16, 2],
  [99, 6],
])('nearestIndex of %d is %d', (x, index) => {
  expect(nearestIndex(row, x)).toBe(index);
});

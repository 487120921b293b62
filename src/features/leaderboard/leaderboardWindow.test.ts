/*
 * Checks the ranges of ranks to load, above all at both ends of a leaderboard, where they are cut
 * off.
 */
import { expect, test } from 'vitest';
import { windowAround, windowBeside } from './leaderboardWindow.ts';

// Rank 120 gives 119 to 168: one rank above it and 48 below, 50 in all. Rank 0 gives the first
// ranks.
test.each([
  [0, 10, 1, 10],
  [1, 500, 1, 50],
  [2, 3, 1, 3],
  [10, 12, 9, 12],
  [120, 500, 119, 168],
  [500, 500, 451, 500],
])('windowAround rank %i of %i is %i to %i', (rank, total, start, end) => {
  expect(windowAround(rank, total)).toEqual({ start, end });
});

// Undefined means that the range already reaches rank 1 or the last one.
test.each([
  ['above', { start: 119, end: 168 }, { start: 69, end: 118 }],
  ['above', { start: 30, end: 79 }, { start: 1, end: 29 }],
  ['above', { start: 1, end: 50 }, undefined],
  ['below', { start: 1, end: 190 }, { start: 191, end: 200 }],
  ['below', { start: 151, end: 200 }, undefined],
] as const)('windowBeside returns the ranks %s %o of 200', (side, shown, next) => {
  expect(windowBeside(shown, side, 200)).toEqual(next);
});

/*
 * Checks how axis ends are rounded up, from zero to huge values.
 */
import { expect, test } from 'vitest';
import { niceCeiling, tickMultipleCeiling } from './axisTop.ts';

test.each([
  [0, 0],
  [7.3, 8],
  [95, 95],
  [347, 350],
  [12_345, 12_400],
  [3.21e21, 3.21e21],
])('niceCeiling of %d is %d', (top, end) => {
  expect(niceCeiling(top)).toBeCloseTo(end);
});

// The step is 3 up to 2,000 and 3,000 above it, so 2,001 is both a result and an input.
test.each([
  [100, 102],
  [2_000, 2_001],
  [2_001, 3_000],
  [6_001, 9_000],
])('tickMultipleCeiling of %d is %d', (top, end) => {
  expect(tickMultipleCeiling(top)).toBe(end);
});

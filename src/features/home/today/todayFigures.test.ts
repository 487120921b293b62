/*
 * Checks the formatted results, and that zero or missing values leave no entry.
 */
import { expect, test } from 'vitest';
import { TileWorkoutSummaryData } from '#models/catalogue/tile.ts';
import { todayFigures } from './todayFigures.ts';

// 2,707 seconds are 45 minutes and 7 seconds; 3,725 are 1 hour, 2 minutes and 5 seconds.
test.each([
  [{ volume: 12_345, work: 999, duration: 2_707 }, ['12,345 lbs', '999 J', '45:07']],
  [{ volume: 0, work: 1_000, duration: 3_725 }, ['1 kJ', '1:02:05']],
  [{}, []],
])('todayFigures converts %o to %o', (data, values) => {
  const summary = TileWorkoutSummaryData.make({ workoutActivityId: 'a', ...data });
  expect(todayFigures(summary).map(({ value }) => value)).toEqual(values);
});

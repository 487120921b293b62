/*
 * Checks which calories a completed workout shows, and when it counts as having no results.
 */
import { expect, test } from 'vitest';
import { preferredCalories, workoutHasNoResults } from './historyFigures.ts';
import type { BurnedCalories, WorkoutHistory } from './workoutHistory.ts';

const watch: BurnedCalories = { algorithm: 'appleWatch', caloriesBurned: 300 };
const reckoned: BurnedCalories = { algorithm: 'wexal', caloriesBurned: 200 };
const measured = { caloriesBurned: 250 };

// The reckoned entry wins although it comes second. The measured 250 is used only if the list is
// empty, not if it holds just the watch's 300.
test.each([
  [[watch, reckoned], measured, reckoned],
  [[watch], measured, watch],
  [[], measured, { algorithm: 'appleWatch', caloriesBurned: 250 }],
  [undefined, {}, undefined],
])('preferredCalories of %o and heart rate data %o is %o', (calories, workoutHeartRate, shown) => {
  expect(preferredCalories({ calories, workoutHeartRate } as WorkoutHistory)).toEqual(shown);
});

test('workoutHasNoResults is false if the volume is unknown', () => {
  expect(workoutHasNoResults({ totalReps: 0, totalVolume: 0 } as WorkoutHistory)).toBe(true);
  // A missing volume is undefined, which isn't equal to 0.
  expect(workoutHasNoResults({ totalReps: 0 } as WorkoutHistory)).toBe(false);
});

/*
 * Checks the guided flag and the rounding to minutes with tables of inputs and results.
 */
import { expect, test } from 'vitest';
import { freeLiftWorkoutId } from './specialWorkouts.ts';
import { Workout } from './workout.ts';
import { durationMinutes, isGuidedWorkout } from './workoutValues.ts';

// An empty workout counts as guided, because the rule only excludes certain ids and types.
test.each<[Partial<Workout>, boolean]>([
  [{}, true],
  [{ id: 'w', type: 'linear' }, true],
  [{ id: freeLiftWorkoutId }, false],
  [{ type: 'customSnapshot' }, false],
  [{ type: 'dailyLift' }, false],
])('isGuidedWorkout of a workout with %o is %s', (known, isGuided) => {
  expect(isGuidedWorkout(Workout.make(known))).toBe(isGuided);
});

// 89 / 60 is about 1.48 and rounds to 1, while 90 / 60 is 1.5 and rounds up to 2. The lower limit
// turns 0 into 1.
test.each([
  [0, 1],
  [89, 1],
  [90, 2],
  [150, 3],
  [undefined, undefined],
])('durationMinutes of %s seconds is %s', (seconds, minutes) => {
  expect(durationMinutes(seconds)).toBe(minutes);
});

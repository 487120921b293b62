/*
 * Checks the calorie estimate from end to end: each case builds a state with one member, one
 * workout and its sets, and compares the calories with a value worked out by hand. The cases cover
 * both formulas, the one by training type and the one that adds up sets.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import type { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import type { WorkoutActivity, WorkoutActivityComplete } from '#models/activity/workoutActivity.ts';
import { Movement } from '#models/catalogue/movement.ts';
import { TrainingTypeId } from '#models/catalogue/traits.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { newAppState } from './newAppState.ts';
import { estimateWorkoutCalories } from './workoutCalories.ts';

// The age depends on the current date, so the clock is fixed: a member born on 1986-06-15 turns 40
// on this day. `void` discards the return value, because Vitest would call a returned function as
// a clean-up.
beforeEach(() => void vi.useFakeTimers({ now: new Date('2026-06-15T12:00:00') }));
/** 25 minutes of exercise, and 5 minutes of rest. */
const complete = {
  workoutActivityId: 'monday',
  totalDuration: 1_500,
  restDuration: 300,
} as WorkoutActivityComplete;

function caloriesOf(
  member: Partial<UserInfo>,
  trainingTypes: readonly TrainingTypeId[],
  sets: readonly Partial<WorkoutSetActivity>[] = [],
): number | undefined {
  // The estimate starts from the id `monday`, finds the activity, and gets from its skeleton to
  // the workout `legs`. The muscle values of the squat add up to 221, just above the limit of 220
  // for the higher rate.
  const state = newAppState({
    secureStorage: SecureStorage.make({ userInfo: UserInfo.make({ id: 'me', ...member }) }),
    workouts: new Map([
      [
        'legs',
        Workout.make({ trainingTypeIds: trainingTypes.map((one) => TrainingTypeId.write(one)) }),
      ],
    ]),
    workoutActivities: new Map([
      [
        'monday',
        { skeleton: { workoutId: 'legs' }, workoutSetActivities: sets } as WorkoutActivity,
      ],
    ]),
    movements: new Map([['squat', { bodyRegion: 'lower' } as Movement]]),
    movementMuscleUtilizations: new Map([
      [
        'squat',
        [
          { muscleGroup: 'quads', value: 150 },
          { muscleGroup: 'glutes', value: 71 },
        ],
      ],
    ]),
  });
  return estimateWorkoutCalories(state, complete)?.caloriesBurned;
}

const lifter = { weightPounds: 150, heightInches: 68 };
/** Height and weight at which the formula for sets depends only on the gender. */
const average = { weightPounds: 74.4437 / 0.453592, heightInches: 1.7437 / 0.0254 };
/**
 * 640 seconds are 10 minutes of 64 seconds. For the average man, the rate is 8.98 + 2.3127 +
 * 4.8726 = 16.1653, which gives 161.653 calories.
 */
const squats = { movementId: 'squat', duration: 640 };

test.each<[string, Partial<UserInfo>, TrainingTypeId[], Partial<WorkoutSetActivity>[], number]>([
  [
    'uses the first training type, and the exact age',
    { ...lifter, gender: 'male', dateOfBirth: '1986-06-15' },
    ['strength', 'yoga'],
    [],
    154.28934,
  ],
  [
    'uses the mean of both formulas for a member without a gender',
    lifter,
    ['other', 'yoga'],
    [],
    131.230305,
  ],
  ['limits the calories per minute', { ...lifter, weightPounds: 300 }, ['strength'], [], 7.59 * 30],
  [
    'adds up the sets of a workout without a training type',
    { ...average, gender: 'male' },
    ['other'],
    [squats, { movementId: 'unknown', duration: 64 }],
    161.653 + 8.98,
  ],
  ['returns 0 for a workout without sets', average, [], [], 0],
])('estimateWorkoutCalories %s', (_what, member, trainingTypes, sets, calories) => {
  // The sums are floating-point numbers, so they are compared to six decimals rather than exactly.
  expect(caloriesOf(member, trainingTypes, sets)).toBeCloseTo(calories, 6);
});

test('estimateWorkoutCalories returns undefined for a member without a weight', () => {
  expect(caloriesOf({ heightInches: 68 }, ['strength'])).toBeUndefined();
});

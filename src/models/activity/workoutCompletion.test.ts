/*
 * Checks how the time of an interrupted workout is reckoned, whether it is long enough to save,
 * and which totals its completion holds.
 */
import { expect, test } from 'vitest';
import { minutes, now, plus, seconds } from '../kernel/dateTime.ts';
import type { WorkoutActivity } from './workoutActivity.ts';
import { OngoingWorkoutState } from './workoutActivity.ts';
import {
  elapsedDuration,
  isWorthSaving,
  makeWorkoutActivityComplete,
} from './workoutCompletion.ts';

const began = now();
const resumed = plus(began, minutes(30));
/**
 * The two sessions leave gaps within the hour, so the results show that their durations are added
 * up and the clock time is ignored.
 */
const interrupted = OngoingWorkoutState.make({
  workoutActivityId: 'a',
  lastShownDateTime: plus(began, minutes(60)),
  totalDurationBySession: new Map([
    [began, minutes(20)],
    [resumed, minutes(15)],
  ]),
  loadingDuration: minutes(1),
  restDuration: minutes(33),
  position: 0,
});

test('isWorthSaving requires a minute of exercise, without rests and loading times', () => {
  // 20 + 15 minutes, less 1 of loading.
  expect(elapsedDuration(interrupted)).toBe(minutes(34));
  // The second argument leaves out the session that began then: 35 - 15 - 1 = 19.
  expect(elapsedDuration(interrupted, resumed)).toBe(minutes(19));
  // 34 minutes less 33 of rest is exactly one minute, which is enough. One more second of rest
  // leaves 59 seconds.
  expect(isWorthSaving(interrupted)).toBe(true);
  expect(isWorthSaving({ ...interrupted, restDuration: seconds(33 * 60 + 1) })).toBe(false);
});

test('makeWorkoutActivityComplete separates exercise from rest, and counts each movement once', () => {
  const sets = [
    { movementId: 'squat', duration: 20 },
    { movementId: 'row', duration: 15 },
    { movementId: 'squat', duration: 10 },
  ];
  const activity = { skeleton: { workoutActivityId: 'a' }, workoutSetActivities: sets };
  const complete = makeWorkoutActivityComplete(activity as unknown as WorkoutActivity, {
    endTime: interrupted.lastShownDateTime,
    elapsedDuration: seconds(100.9),
    restDuration: seconds(40.9),
  });
  // Fractions are cut off and not rounded, so a rest of 40.9 seconds becomes 40. The squat occurs
  // in two of the three sets but counts as one movement.
  expect(complete).toMatchObject({
    workoutActivityId: 'a',
    endTime: interrupted.lastShownDateTime,
    totalDuration: 60,
    activeDuration: 45,
    restDuration: 40,
    totalMovements: 2,
    totalSets: 3,
    discarded: false,
  });
});

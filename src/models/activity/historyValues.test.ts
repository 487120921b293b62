/*
 * Checks the number of a workout within its program, and what counts as a live class.
 */
import { expect, test } from 'vitest';
import { dateTime } from '../kernel/codecs.ts';
import { computeProgramWorkoutOrdinal, isLiveClass } from './historyValues.ts';
import { WorkoutHistory } from './workoutHistory.ts';

/**
 * `known` comes last so that a case can override the defaults, among them `isInProgram: false`.
 */
const historyWith = (known: Partial<WorkoutHistory>) =>
  WorkoutHistory.make({
    id: 'h',
    workoutId: 'w',
    isInProgram: false,
    isGuidedWorkout: true,
    utcTimestamp: dateTime.read('2024-03-05T08:00:00Z'),
    targetArea: 'full',
    totalDuration: 60,
    ...known,
  });
const inProgram = { programName: 'Program', programWeek: 3, programDay: 2 };

// Week 3, day 2 at four workouts a week gives (3 - 1) * 4 + 2 = 10. A given `workoutNumber` takes
// precedence over this, but the last case ignores its 7 because `isInProgram` stays false.
test.each<[Partial<WorkoutHistory>, number | undefined]>([
  [{ ...inProgram, isInProgram: true, programWorkoutsPerWeek: 4 }, 10],
  [{ ...inProgram, isInProgram: true, programWorkoutsPerWeek: 4, workoutNumber: 7 }, 7],
  [{ ...inProgram, isInProgram: true }, undefined],
  [{ ...inProgram, programWorkoutsPerWeek: 4, workoutNumber: 7 }, undefined],
])('computeProgramWorkoutOrdinal of a history with %o is %s', (known, number) => {
  expect(computeProgramWorkoutOrdinal(historyWith(known))).toBe(number);
});

test('isLiveClass is false for a canceled class, unless it has a session', () => {
  const canceled = { liveType: 'canceled' } as const;
  expect(isLiveClass(historyWith(canceled))).toBe(false);
  // A `studioLiveId` is enough, whatever the `liveType`.
  expect(isLiveClass(historyWith({ ...canceled, studioLiveId: 's' }))).toBe(true);
});

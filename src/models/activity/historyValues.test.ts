import { expect, test } from 'vitest';
import { freeLiftWorkoutId } from '../catalogue/specialWorkouts.ts';
import { dateTime } from '../kernel/kinds.ts';
import {
  cardTitle,
  computeProgramWorkoutOrdinal,
  historyTitle,
  isLiveClass,
} from './historyValues.ts';
import { WorkoutActivityCard, WorkoutHistory } from './workoutHistory.ts';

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
const external = {
  activityType: 'external',
  externalWorkoutType: 'traditionalStrengthTraining',
} as const;

test.each<[Partial<WorkoutHistory>, string]>([
  [{ ...inProgram, name: 'Name' }, 'Program'],
  [{ ...inProgram, programDay: 0, name: 'Name' }, 'Name'],
  [{ workoutId: freeLiftWorkoutId, name: 'Name' }, 'Name'],
  [external, 'Traditional Strength Training'],
  [{ workoutId: freeLiftWorkoutId }, 'Free Lift'],
  [{}, 'Draft Workout'],
])('a history with %o is called %s', (known, title) => {
  expect(historyTitle(historyWith(known))).toBe(title);
});

test.each<[Partial<WorkoutActivityCard>, string | undefined]>([
  [{ ...external, workoutId: freeLiftWorkoutId }, 'Traditional Strength Training'],
  [{ workoutId: freeLiftWorkoutId, programName: 'Program' }, 'Free Lift'],
  [{ programName: '', workoutTitle: 'Title' }, 'Title'],
  [{}, undefined],
])('a card with %o is called %s', (known, title) => {
  expect(cardTitle(WorkoutActivityCard.make(known))).toBe(title);
});

test.each<[Partial<WorkoutHistory>, number | undefined]>([
  [{ ...inProgram, isInProgram: true, programWorkoutsPerWeek: 4 }, 10],
  [{ ...inProgram, isInProgram: true, programWorkoutsPerWeek: 4, workoutNumber: 7 }, 7],
  [{ ...inProgram, isInProgram: true }, undefined],
  [{ ...inProgram, programWorkoutsPerWeek: 4, workoutNumber: 7 }, undefined],
])('with %o it is workout %s of its program', (known, number) => {
  expect(computeProgramWorkoutOrdinal(historyWith(known))).toBe(number);
});

test('a canceled class was not live, unless its session is known', () => {
  const canceled = { liveType: 'canceled' } as const;
  expect(isLiveClass(historyWith(canceled))).toBe(false);
  expect(isLiveClass(historyWith({ ...canceled, studioLiveId: 's' }))).toBe(true);
});

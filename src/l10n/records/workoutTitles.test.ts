import { expect, test } from 'vitest';
import { WorkoutActivityCard, WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { freeLiftWorkoutId } from '#models/catalogue/specialWorkouts.ts';
import { now } from '#models/kernel/dateTime.ts';
import { activityCardDisplayTitle, workoutHistoryDisplayTitle } from './workoutTitles.ts';

const historyWith = (known: Partial<WorkoutHistory>) =>
  WorkoutHistory.make({
    id: 'h',
    workoutId: 'w',
    isInProgram: false,
    isGuidedWorkout: true,
    utcTimestamp: now(),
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
])('workoutHistoryDisplayTitle of a history with %o is %s', (known, title) => {
  expect(workoutHistoryDisplayTitle(historyWith(known))).toBe(title);
});

test.each<[Partial<WorkoutActivityCard>, string | undefined]>([
  [{ ...external, workoutId: freeLiftWorkoutId }, 'Traditional Strength Training'],
  [{ workoutId: freeLiftWorkoutId, programName: 'Program' }, 'Free Lift'],
  [{ programName: '', workoutTitle: 'Title' }, 'Title'],
  [{}, undefined],
])('activityCardDisplayTitle of a card with %o is %s', (known, title) => {
  expect(activityCardDisplayTitle(WorkoutActivityCard.make(known))).toBe(title);
});

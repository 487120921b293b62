import { expect, test } from 'vitest';
import type { AppState } from '#models/AppState.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { seconds } from '#models/kernel/dateTime.ts';
import { newAppState } from '#store/newAppState.ts';
import { endProperties, workoutProperties } from './workoutProperties.ts';

const named = (...names: readonly string[]) =>
  new Map(names.map((name, at) => [String(at), { name }]));
const state = newAppState({
  coaches: named('Ann Lee (Guest)'),
  goals: named('Get Fit', 'Get Fit', 'Get Strong'),
  programs: named('Three Strong Weeks'),
} as unknown as Partial<AppState>);

test('a workout is told by names', () => {
  const workout = Workout.make({
    id: 'w',
    coachId: '0',
    goalIds: ['0', '1', '2', 'unknown'],
    programId: '0',
    trainingType: 'Strength',
  });
  expect(workoutProperties(state, workout)).toMatchObject({
    coach: 'Ann Lee',
    goal: 'Get Fit, Get Strong',
    program: 'true',
    programName: 'Three Strong Weeks',
    workoutType: 'program',
    workoutTrainingType: 'Strength',
  });
});

test('the totals are told only once all are known', () => {
  const workouts = { $: 'StatisticWorkouts', total: 12, totalCustomWorkouts: 2 };
  const programs = { $: 'StatisticPrograms', totalProgramWorkouts: 3 };
  const after = (...statistics: readonly (readonly [string, object])[]) =>
    endProperties(
      { ...state, statistics: new Map(statistics) } as AppState,
      'timeOut',
      seconds(119.9),
    );
  expect(after(['workouts', workouts])).toEqual({
    endReason: 'time out',
    workoutCompleted: 'false',
    workoutDuration: '1',
    strengthScore: undefined,
  });
  expect(after(['workouts', workouts], ['programs', programs])).toMatchObject({
    totalWorkouts: '12',
    totalProgramWorkouts: '3.0',
    totalNonProgramGuidedWorkouts: '9.0',
    totalCustomWorkouts: '2',
    totalFreeLifts: undefined,
  });
});

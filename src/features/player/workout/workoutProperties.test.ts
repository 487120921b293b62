import { expect, test } from 'vitest';
import type { AppState } from '#models/AppState.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { startOfDay } from '#models/kernel/calendarDay.ts';
import { seconds } from '#models/kernel/dateTime.ts';
import type { TimelinePlayerValue } from '#models/player/playback.ts';
import { newAppState } from '#store/newAppState.ts';
import { initialPlayerSections } from '../video/sections.ts';
import {
  endProperties,
  momentProperties,
  playedWorkoutProperties,
  startProperties,
} from './workoutProperties.ts';

const named = (...names: readonly string[]) =>
  new Map(names.map((name, index) => [String(index), { name }]));
const state = newAppState({
  coaches: named('Ann Lee (Guest)'),
  goals: named('Get Fit', 'Get Fit', 'Get Strong'),
  programs: named('Three Strong Weeks'),
} as unknown as Partial<AppState>);

test('playedWorkoutProperties contains names instead of ids', () => {
  const workout = Workout.make({
    id: 'w',
    coachId: '0',
    goalIds: ['0', '1', '2', 'unknown'],
    programId: '0',
    trainingType: 'Strength',
  });
  expect(playedWorkoutProperties(state, workout)).toMatchObject({
    coach: 'Ann Lee',
    goal: 'Get Fit, Get Strong',
    program: 'true',
    programName: 'Three Strong Weeks',
    workoutType: 'program',
    workoutTrainingType: 'Strength',
  });
});

test('startProperties contains the source and the publication date of the workout', () => {
  const publishedAt = startOfDay('2026-03-07');
  const workout = Workout.make({ id: 'w', duration: 1_790, publishedAt, targetArea: 'upper' });
  expect(startProperties(state, { workout, fromWhere: 'Explore' })).toMatchObject({
    fromWherePage: 'Explore',
    estimatedDuration: '30',
    publishedAt: '3/7/2026',
    targetArea: 'Upper Body',
    program: 'false',
  });
});

test('momentProperties contains the progress of the workout', () => {
  const sets = [1, 1, 2].map((blockNumber, index) => ({
    blockNumber,
    repetition: index + 1,
    repetitionTotal: 3,
  }));
  const workoutSet = { movementId: 'squat', blockNumber: 2, repetition: 1 };
  const known = { ...state, movements: new Map([['squat', { name: 'Front Squat' }]]) };
  const active = [
    { name: 'sectionTitle', title: 'Legs' },
    { name: 'workoutSet', workoutSet },
  ];
  const current = { ...initialPlayerSections, active } as unknown as TimelinePlayerValue;
  const workout = { id: 'w', sets } as unknown as Workout;
  expect(momentProperties(known as unknown as AppState, workout, current, seconds(150))).toEqual({
    sectionTitle: 'Legs',
    movementName: 'Front Squat',
    moveRepCount: '4',
    workoutDuration: '2',
  });
});

test('endProperties contains the totals only if both statistics have loaded', () => {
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

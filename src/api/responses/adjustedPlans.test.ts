/*
 * Checks that a saved choice of variation reaches the tiles of the stored calendar through
 * `applyResponse`. Both cases pass `{}` as the response body, so the new workout ids come from the
 * request and from the variations that the tiles carry. The expected ids are in the order of the
 * tiles.
 */
import { expect, test } from 'vitest';
import { ProgramWorkout, ProgramWorkoutsData } from '#models/catalogue/program.ts';
import { ContentTile } from '#models/catalogue/tile.ts';
import { Calendar, DailySchedule } from '#models/schedule/calendar.ts';
import { newAppState } from '#store/newAppState.ts';
import { endpoints } from '../endpoints.ts';
import { applyResponse } from './testing.ts';

/**
 * The id of each form is also its only adjustment item. The body `['long']` therefore finds a form
 * by its items, and `programWorkoutId: 'long'` finds the same form by its id.
 */
const forms = ['short', 'long'].map((id) =>
  ProgramWorkout.make({
    id,
    programId: 'golf',
    workoutId: `${id} workout`,
    level: 'all',
    workoutNumber: 1,
    duration: 600,
    adjustmentItemIds: [id],
  }),
);
const tile = (more: Partial<ContentTile>) =>
  ContentTile.make({
    type: 'programWorkout',
    workoutId: 'short workout',
    programWorkoutsData: ProgramWorkoutsData.make({
      programEnrollmentId: 'golf',
      programWorkoutVariations: forms,
    }),
    ...more,
  });
/**
 * One plain tile, one completed and one scheduled separately. All start with `short workout`, so a
 * changed id shows which tile was updated.
 */
const tiles = [tile({}), tile({ completed: true }), tile({ workoutSignupId: 'plan' })];
const homeCalendar = Calendar.make({
  dailySchedules: [DailySchedule.make({ dateString: '2024-05-06', tiles })],
});

test.each([
  [
    'another variation of a program, except for completed and separately scheduled workouts',
    { endpoint: endpoints.adjustmentSettings, method: 'put', body: ['long'] },
    ['long workout', 'short workout', 'short workout'],
  ],
  [
    'another variation of a single workout',
    {
      endpoint: endpoints.programWorkoutReschedule,
      method: 'post',
      params: { workoutSignupId: 'plan' },
      body: { programWorkoutId: 'long' },
    },
    ['short workout', 'short workout', 'long workout'],
  ],
] as const)('the schedule shows %s, even if it can’t be read again', (_what, saved, workoutIds) => {
  const state = applyResponse(newAppState({ homeCalendar }), saved.endpoint, {}, saved);
  const [day] = state.homeCalendar!.dailySchedules;
  expect(day!.tiles.map(({ workoutId }) => workoutId)).toEqual(workoutIds);
});

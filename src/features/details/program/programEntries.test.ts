/*
 * Checks that `programEntries` keeps two variations of the same workout apart. Both slots refer to
 * the workout "squats" but have their own id and duration. The state is built by applying
 * responses one after the other, without a server or a screen.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { applyResponse } from '#api/responses/testing.ts';
import { Program, ProgramWorkout } from '#models/catalogue/program.ts';
import { list } from '#models/kernel/collections.ts';
import { newAppState } from '#store/newAppState.ts';
import { programEntries } from './programEntries.ts';

/**
 * Derives the slot's id from the form: `slotIn('long', 45)` gives "squats long" with 45 * 60 =
 * 2700 seconds.
 */
const slotIn = (form: string, minutes: number) =>
  ProgramWorkout.make({
    id: `squats ${form}`,
    programId: 'legs',
    workoutId: 'squats',
    level: 'all',
    workoutNumber: 1,
    duration: minutes * 60,
    adjustmentItemIds: [form],
  });
const program = Program.make({
  id: 'legs',
  name: 'Strong Legs',
  description: '',
  workoutsPerWeek: 1,
  weeks: 1,
  publishState: 'published',
  level: 'all',
  isAdjustable: true,
});

test('programEntries returns the duration and sets of the given variation, whichever was loaded last', () => {
  let state = newAppState({ programs: new Map([['legs', program]]) });
  const query = (form: string) => ({ query: { programId: 'legs', adjustmentIds: [form] } });
  const workout = (...movementIds: string[]) => ({
    id: 'squats',
    sets: movementIds.map((movementId) => ({ movementId })),
  });
  const workoutIn = (form: string) => programEntries(state, program, [form])[0]?.workout;
  const long = list(ProgramWorkout).write([slotIn('long', 45)]);
  const short = list(ProgramWorkout).write([slotIn('short', 20)]);
  // These three sets belong to the workout in general, so neither variation may show them.
  state = applyResponse(state, endpoints.workoutDetails, workout('plank', 'squat', 'lunge'));
  state = applyResponse(state, endpoints.programWorkouts, long, query('long'));
  // Applied last, yet the long variation must still find its own 45 minutes.
  state = applyResponse(state, endpoints.programWorkouts, short, query('short'));
  expect(workoutIn('long')).toMatchObject({ duration: 2_700, sets: undefined }); // not loaded yet
  const params = { programWorkoutId: 'squats long' };
  // The slot's id in `params` ties these two sets to the long variation. The short one must remain
  // without sets.
  state = applyResponse(state, endpoints.programWorkoutAsWorkout, workout('plank', 'squat'), {
    params,
  });
  expect(workoutIn('long')).toMatchObject({ duration: 2_700, sets: [{}, {}] });
  expect(workoutIn('short')).toMatchObject({ duration: 1_200, sets: undefined });
});

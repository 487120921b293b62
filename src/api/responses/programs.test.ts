/*
 * Runs program responses through `applyResponse` and checks the state that results. The cases
 * start from a state that already knows a workout, a program or a subscription, because the rules
 * under test concern what survives when a response says less than the state does. `program` and
 * `slot` are the shared fixtures, and `change` derives variants from them without altering them.
 */
import { expect, test } from 'vitest';
import { Program, ProgramWorkout } from '#models/catalogue/program.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { change } from '#models/kernel/record.ts';
import { newAppState } from '#store/newAppState.ts';
import { endpoints } from '../endpoints.ts';
import { applyResponse } from './testing.ts';

const program = Program.make({
  id: 'legs',
  name: 'Strong Legs',
  description: '',
  workoutsPerWeek: 3,
  weeks: 4,
  publishState: 'published',
  level: 'all',
});
const slot = ProgramWorkout.make({
  id: 'slot',
  programId: 'legs',
  workoutId: 'w',
  level: 'all',
  workoutNumber: 1,
  duration: 600,
});

test('a program adds its workouts, but not their durations', () => {
  // The stored duration of 1,800 has to win over the received 60, while the title, which is
  // missing here, comes from the response. The coach is missing in the response and is kept.
  const known = newAppState({
    programs: new Map(),
    workouts: new Map([['w', Workout.make({ id: 'w', duration: 1_800, coachId: 'joe' })]]),
  });
  const received = change(program, {
    name: 'Strong   Legs',
    programWorkouts: [slot],
    workouts: [Workout.make({ id: 'w', title: 'Squats', duration: 60 })],
  });
  const state = applyResponse(known, endpoints.programDetails, Program.write(received));
  expect(state.workouts?.get('w')).toMatchObject({
    title: 'Squats',
    duration: 1_800,
    coachId: 'joe',
  });
  expect(state.programs?.get('legs')).toMatchObject({ name: 'Strong Legs', workoutIds: ['w'] });
});

test('a program or list without new data keeps the same workout object, so that its video doesn’t reload', () => {
  // `short` lacks the sets and the duration that `full` has. Filling its gaps from the stored
  // workout therefore gives nothing new, and `toBe` demands the identical object, not just an
  // equal one.
  const short = Workout.make({ id: 'w', title: 'Squats' });
  const sets = [{ id: 's', workoutId: 'w', movementId: 'squat' }];
  const full = { ...Workout.write(short), sets, duration: 600 };
  const known = applyResponse(newAppState(), endpoints.workoutDetails, full);
  const record = known.workouts?.get('w');
  const listed = applyResponse(known, endpoints.workoutsDetails, [Workout.write(short)]);
  expect(listed.workouts?.get('w')).toBe(record);
  const body = Program.write(change(program, { workouts: [short] }));
  expect(applyResponse(known, endpoints.programDetails, body).workouts?.get('w')).toBe(record);
});

test('a program without workouts keeps the stored ones', () => {
  const full = change(program, { programWorkouts: [slot] });
  // The stored program has a slot but no explicit workout ids, so the expected `workoutIds` of
  // `['w']` have to be derived from the slot.
  const known = newAppState({ programs: new Map([['legs', full]]) });
  const state = applyResponse(known, endpoints.promotedPrograms, [Program.write(program)]);
  expect(state.promotedPrograms?.[0]).toMatchObject({ programWorkouts: [slot], workoutIds: ['w'] });
});

test('an ended program stays the last one when the server repeats the response', () => {
  const known = newAppState({ currentProgramSubscriptionId: 's', enrolledInProgram: true });
  const ended = { currentProgramSubscriptionId: undefined, lastProgramSubscriptionId: 's' };
  // The first 204 moves 's' from the current to the last subscription. At the second one the
  // current id is already undefined, and copying it again would erase 's'.
  const once = applyResponse(known, endpoints.programSubscriptionCurrent, {}, { status: 204 });
  const twice = applyResponse(once, endpoints.programSubscriptionCurrent, {}, { status: 204 });
  expect(once).toMatchObject({ ...ended, enrolledInProgram: false });
  expect(twice).toEqual(once);
});

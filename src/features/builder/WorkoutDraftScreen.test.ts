import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { readDraft } from './currentDraft.ts';
import { startWorld } from '../../../standin/worlds/world.ts';
import { openScreen } from '../../../tests/openScreen.tsx';

const [workout] = startWorld().members.get('active-member')!.customWorkouts;

test('a changed workout is not left without a question, and saved once though the new list fails', async () => {
  const app = await openScreen('workoutDraft', { extra: workout }, { as: 'active-member' });
  await app.see('BLOCK 1');
  await app.dontSee('Save');
  await app.tap('Edit');
  await app.fill('Workout Name', 'Legs and More');
  await app.tap('Done');
  app.back();
  await app.see('Exit without saving?');
  await app.tap('Cancel');
  app.cloud.fail(endpoints.userWorkouts, 500, Infinity, 'get');
  await app.tap('Save');
  await app.see('Your workout has been updated');
  await app.seePage('notFound');
  expect(app.cloud.requests(endpoints.userWorkout, 'put')).toHaveLength(1);
});

test('a member builds a workout: names it, picks movements, sets one up, saves it', async () => {
  const app = await openScreen('workoutDraft', {}, { as: 'active-member' });
  await app.tap('Edit');
  await app.fill('Workout Name', 'Arm day shit');
  await app.see(/Profanities are not allowed in workout names/);
  await app.fill('Workout Name', 'Leg Day');
  await app.tap('Done');

  await app.tap('Add Move');
  await app.tap('Select');
  await app.fill('Search', 'squat');
  await app.tap('Goblet Squat');
  await app.tap('Add');
  app.back();
  await app.see('BLOCK 1');
  await app.tap('Goblet Squat');
  await app.see('Remove');
  await app.tap('Add Warm-Up Set');
  await app.tap('OK');
  await app.tap('Update');
  await app.see('Warm-up + 3 sets');

  app.cloud.fail(endpoints.userWorkouts, 400, 1, 'post');
  await app.tap('Save');
  await app.tap('OK');
  expect(readDraft().title).toBe('Leg Day');
  await app.tap('Save');
  await app.see(/Your workout has been created!/);
  const { customWorkouts } = app.cloud.world.members.get('active-member')!;
  expect(customWorkouts[0]).toMatchObject({ title: 'Leg Day', createdSource: 'workoutBuilder' });
  expect(customWorkouts[0]!.sets!.map(({ warmUp }) => warmUp)).toEqual([true, false, false, false]);
});

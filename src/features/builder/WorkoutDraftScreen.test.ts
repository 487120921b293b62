import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { openScreen } from '../../../tests/openScreen.tsx';

const ownWorkout = async () => {
  const app = await openScreen('app', {}, { as: 'active-member' });
  return app.cloud.world.members.get('active-member')!.customWorkouts[0]!;
};

test('an untouched workout is left without a question, a changed one is saved once', async () => {
  const workout = await ownWorkout();
  const app = await openScreen('workoutDraft', { extra: workout }, { as: 'active-member' });
  await app.see('BLOCK 1');
  await app.dontSee('Save');
  await app.tap('Edit');
  await app.fill('Workout Name', 'Legs and More');
  await app.tap('Done');
  app.back();
  await app.see('Exit without saving?');
  await app.tap('Cancel');
  app.cloud.fail(endpoints.userWorkouts, 500, 1, 'get');
  await app.tap('Save');
  await app.see('Your workout has been updated');
  await app.seePage('notFound');
  const sent = app.cloud.requests(endpoints.userWorkout, 'put');
  expect(sent).toHaveLength(1);
});

/*
 * Opens the golf training type as an active member and checks that a failed preview shows a
 * message and leaves the workouts usable.
 */
import { test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { TrainingTypeId } from '#models/catalogue/traits.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

const GOLF = TrainingTypeId.write('golf');

test('TrainingTypeScreen lists workouts, and pro tips below them', async () => {
  const app = await renderScreen('trainingType', { trainingTypeId: GOLF }, { as: 'active-member' });
  await app.see('Pro Tips');
  // Set before the tap, which is what asks for the preview.
  app.server.fail(endpoints.infoVid, 500, Infinity);
  await app.tap('Watch the preview');
  await app.see('Failed to load the preview');
  await app.tap('Longer Off the Tee');
  await app.seePage('workoutDetails');
});

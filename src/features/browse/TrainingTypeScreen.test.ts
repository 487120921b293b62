import { test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { openScreen } from '../../../tests/openScreen.tsx';

const GOLF = '1d79f957-4ec7-42f8-aa71-160a01a8c303';

test('TrainingTypeScreen lists workouts, and pro tips below them', async () => {
  const app = await openScreen('trainingType', { trainingTypeId: GOLF }, { as: 'active-member' });
  await app.see('Pro Tips');
  app.cloud.fail(endpoints.infoVid, 500, Infinity);
  await app.tap('Watch the preview');
  await app.see('Failed to load the preview');
  await app.tap('Longer Off the Tee');
  await app.seePage('workoutDetails');
});

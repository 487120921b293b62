import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { openScreen } from '../../../tests/openScreen.tsx';

const open = (coachId: string) => openScreen('coachProfile', { coachId }, { as: 'active-member' });

test('a coach is introduced, with programs and workouts', async () => {
  const app = await open('mara');
  await app.see(/^Mara coached school rowers/);
  await app.see('All Mara’s Programs');
  await app.tap('Workouts');
  await app.see('All Mara’s Workouts');
  await app.tap('Watch Intro');
  const { values } = await app.seePage('infoVidPlayer');
  expect(values).toMatchObject({ showOnlyRewindButtons: true });
});

test('a film that is not there leaves the member on the page', async () => {
  const app = await open('mara');
  app.cloud.fail(endpoints.infoVid, 404, Infinity);
  await app.tap('Watch Intro');
  await app.see('Failed to load the preview');
  app.setOnline(false);
  await app.tap('Watch Intro');
  await app.see('No Internet connection');
  await app.seePage('coachProfile');
});

test('a coach who doesn’t exist can’t be tried again', async () => {
  const app = await open('nobody');
  await app.see('uh-oh!');
});

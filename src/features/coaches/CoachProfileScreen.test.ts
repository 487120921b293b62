import { act } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

const open = (coachId: string) =>
  renderScreen('coachProfile', { coachId }, { as: 'active-member' });

test('CoachProfileScreen introduces a coach, and lists their programs and workouts', async () => {
  const app = await open('mara');
  await app.see(/^Mara coached school rowers/);
  await app.see('All Mara’s Programs');
  await app.tap('Workouts');
  await app.see('All Mara’s Workouts');
  await app.tap('Watch Intro');
  const { values } = await app.seePage('infoVidPlayer');
  expect(values).toMatchObject({ showOnlyRewindButtons: true });
});

test('CoachProfileScreen shows an error if the intro video can’t be loaded', async () => {
  const app = await open('mara');
  app.server.fail(endpoints.infoVid, 404, Infinity);
  await app.tap('Watch Intro');
  await app.see('Failed to load the preview');
  app.setOnline(false);
  await app.tap('Watch Intro');
  await app.see('No Internet connection');
  await app.seePage('coachProfile');
});

test('CoachProfileScreen offers no retry for a coach that doesn’t exist', async () => {
  const app = await open('nobody');
  await app.see('uh-oh!');
});

test('CoachProfileScreen lists a live class until it ends', async () => {
  vi.useFakeTimers({ now: new Date('2027-06-16T12:00'), toFake: ['Date'] });
  const app = await open('cassia');
  await act(() => apiRequest(endpoints.studioLive));
  await act(() => apiRequest(endpoints.workoutDetails, { params: { workoutId: 'sweat-equity' } }));
  await app.tap('Workouts');
  await app.see('Live Workouts');
  vi.setSystemTime(Date.now() + 3_600_000);
  await app.dontSee('Live Workouts');
});

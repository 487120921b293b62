/*
 * Opens whole screens against a mock server and checks the page of a movement: its content, its
 * long texts and its demo button. The last test uses a workout's page instead, to count the
 * requests for movements that the catalogue lacks.
 */
import { screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import * as motion from '#design/motion/reducedMotion.ts';
import { movementIds } from '#models/catalogue/movementIds.ts';
import type { MockServer } from '../../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

const movementId = movementIds.benchPress;
const active = { as: 'active-member' };

test('AboutMovementScreen shows the details of a movement when it is opened by URL', async () => {
  const app = await renderScreen('aboutMovement', { movementId }, active);
  await app.see('Chest • Triceps • Shoulders');
  await app.see('Instructions');
  await app.see('Workouts with Bench Press');
  // The middle of this key is the `place` that movementView builds from the movement's name. The
  // pattern accepts either body.
  await screen.findByTestId(/^e2e:bench-press-movement-details-(fe)?male-muscle-view$/);
  await app.tap('History');
  await app.seePage('movementTotalHistory');
});

test('AboutMovementScreen shows long instructions completely', async () => {
  // The getter is replaced for every element, so any check that measures the text sees a tall one.
  vi.spyOn(Element.prototype, 'scrollHeight', 'get').mockReturnValue(500); // the height of many lines
  const app = await renderScreen('aboutMovement', { movementId }, active);
  await app.see('Instructions');
  await app.dontSee('Show More');
});

test('AboutMovementScreen shows a button for the demo if the member prefers reduced motion', async () => {
  vi.spyOn(motion, 'prefersReducedMotion').mockReturnValue(true);
  const app = await renderScreen('aboutMovement', { movementId }, active);
  await app.tap('Play demo');
  await app.see('Close');
});

test('useMissingMovements requests each movement that the catalogue lacks only once', async () => {
  // Both replies repeat without limit. A movement therefore stays missing after its 404, and a
  // second request for it would show up in the list below.
  const prepare = (server: MockServer) => {
    server.reply(endpoints.movements, { body: [] }, Infinity);
    server.fail(endpoints.movement, 404, Infinity);
  };
  const app = await renderScreen(
    'workoutDetails',
    { workoutId: 'sweat-equity' },
    { ...active, prepare },
  );
  await app.see('Unknown Movement');
  // Saving changes the page after the first requests, which gives it an occasion to ask again.
  await app.tap('Save');
  await app.see('Unsave');
  const asked = app.server.requests(endpoints.movement).map(({ params }) => params['movementId']);
  // The Set drops repeated ids, so a list such as a, b, a would be compared with a, b and fail.
  expect(asked).toEqual([...new Set(asked)]);
  // Without this, the check above would also pass if nothing had been requested.
  expect(asked).not.toEqual([]);
});

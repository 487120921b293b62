import { screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import * as motion from '#design/motion/isStill.ts';
import type { LocalCloud } from '../../../../standin/localCloud.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';

const movementId = 'd5fd808e-e883-4109-9371-cbcc727144cf';
const active = { as: 'active-member' };

test('AboutMovementScreen shows the details of a movement when it is opened by URL', async () => {
  const app = await openScreen('aboutMovement', { movementId }, active);
  await app.see('Chest • Triceps • Shoulders');
  await app.see('Instructions');
  await app.see('Workouts with Bench Press');
  await screen.findByTestId(/^e2e:bench-press-movement-details-(fe)?male-muscle-view$/);
  await app.tap('History');
  await app.seePage('movementTotalHistory');
});

test('AboutMovementScreen shows a button for the demo if the member prefers reduced motion', async () => {
  vi.spyOn(motion, 'isStill').mockReturnValue(true);
  const app = await openScreen('aboutMovement', { movementId }, active);
  await app.tap('Play demo');
  await app.see('Close');
});

test('useMissingMovements requests each movement that the catalog lacks only once', async () => {
  const given = (cloud: LocalCloud) => {
    cloud.reply(endpoints.movements, { body: [] }, Infinity);
    cloud.fail(endpoints.movement, 404, Infinity);
  };
  const app = await openScreen(
    'workoutDetails',
    { workoutId: 'sweat-equity' },
    { ...active, given },
  );
  await app.see('Unknown Movement');
  await app.tap('Save');
  await app.see('Unsave');
  const asked = app.cloud.requests(endpoints.movement).map(({ params }) => params['movementId']);
  expect(asked).toEqual([...new Set(asked)]);
  expect(asked).not.toEqual([]);
});

/*
 * Opens the screen for a whole row against a mock server and follows taps to the pages behind the
 * cards. The cases differ in what the route provides: only a title and group id, a complete list
 * of tiles, or nothing that leads to content.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { Tile } from '#models/catalogue/tile.ts';
import type { MockServer } from '../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

const row = { title: 'Picked for You', overflowGroupId: 'picked-for-you' };

test('WorkoutCardOverflowScreen keeps the name of the row after a reload', async () => {
  // Without `extra`, the screen has to request the group, and this failure brings up the button
  // that the test taps next.
  const prepare = (server: MockServer) => server.fail(endpoints.tileGroupDetails);
  const app = await renderScreen('workoutCardOverflow', row, { as: 'active-member', prepare });
  await app.tap('Try Again');
  await app.tap('Push Day');
  const { values } = await app.seePage('workoutDetails');
  expect(values).toMatchObject({ workoutId: 'push-day', fromWhere: 'Picked for You' });
});

test.each([
  ['program', { programId: 'three-strong-weeks' }, 'programDetails'],
  ['infoVid', { infoVidId: 'welcome' }, 'infoVidPlayer'],
  ['dailyLiftWorkout', { workoutId: 'today' }, 'dailyLiftScreen'],
] as const)(
  'WorkoutCardOverflowScreen opens the page of a %s from a complete row',
  async (type, ids, page) => {
    // One tile with no `totalItems` counts as complete (1 >= 0), so this title comes from the
    // route and not from a request.
    const tiles = [Tile.make({ type, title: 'Something Else', ...ids })];
    const app = await renderScreen(
      'workoutCardOverflow',
      { ...row, extra: { tiles } },
      { as: 'active-member' },
    );
    await app.tap('Something Else');
    expect(await app.seePage(page)).toBeDefined();
  },
);

// Without a group id the list is complete but empty, whereas the second case has to ask the server
// first.
test.each([
  ['workoutCardOverflow', {}],
  ['workoutCardOverflow', { overflowGroupId: 'put-together-by-the-app' }],
  ['trainingType', { trainingTypeId: 'unheard-of' }],
  ['aboutMovement', { movementId: 'unheard-of' }],
] as const)('%s with %j shows that there is no content', async (name, values) => {
  const app = await renderScreen(name, values, { as: 'active-member' });
  await app.see('uh-oh!');
});

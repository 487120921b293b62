import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { startWorld } from '../../../../standin/worlds/world.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';
import { readDraft } from '../draft/currentDraft.ts';

test('a movement says what the member lacks for it, and can be added all the same', async () => {
  const { movements } = startWorld().catalogue;
  const { id } = movements.find(({ name }) => name === 'Glute Kickback')!;
  const app = await openScreen(
    'editMovement',
    { movementId: id, blockNumber: 0, numSets: 3, countReps: true, action: 'add' },
    { as: 'active-member' },
  );
  await apiRequest(endpoints.capability, { params: { userId: 'active-member' } });
  await app.see(/ankle straps/);
  await app.tap('Muscle View');
  await app.tap('Add Movement');
  await app.seePage('workoutDraft');
  expect(readDraft().blocks[0]!.blockItems).toMatchObject([{ numReps: [10, 10, 10] }]);
});

import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { BlockData } from '#models/builder/draft.ts';
import { change } from '#models/kernel/record.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { MOVEMENT_WITH_HANDLES } from '../../../../standin/worlds/catalogue/movements.ts';
import { startWorld } from '../../../../standin/worlds/world.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';
import { readDraft, replaceDraft } from '../draft/currentDraft.ts';
import { emptyDraft } from '../draft/draft.ts';
import { pickedItem } from './movementForm.ts';

const { movements } = startWorld().catalogue;
const kickback = movements.find(({ name }) => name === 'Glute Kickback')!;
const added = {
  movementId: kickback.id,
  blockNumber: 0,
  numSets: 3,
  countReps: true,
  action: 'add',
} as const;

test('EditMovementScreen shows missing accessories, but still lets the member add the movement', async () => {
  const app = await openScreen('editMovement', added, { as: 'active-member' });
  await apiRequest(endpoints.capability, { params: { userId: 'active-member' } });
  await app.see(/ankle straps/);
  await app.tap('Muscle View');
  await app.tap('Add Movement');
  await app.seePage('workoutDraft');
  expect(readDraft().blocks[0]!.blockItems).toMatchObject([{ numReps: [10, 10, 10] }]);
});

test('EditMovementScreen doesn’t add a movement that would exceed 50 sets', async () => {
  const app = await openScreen('editMovement', added, { as: 'active-member' });
  const full = BlockData.make({ blockItems: [pickedItem(kickback, 48)] });
  replaceDraft(change(emptyDraft, { blocks: [...emptyDraft.blocks, full] }));
  await app.tap('Add Movement');
  await app.see('Set Limit Reached');
  expect(readDraft().blocks[0]!.blockItems ?? []).toEqual([]);
});

test('EditMovementScreen suggests describing a custom movement, without waiting for the server', async () => {
  const own = { ...added, movementId: MOVEMENT_WITH_HANDLES };
  const app = await openScreen('editMovement', own, { as: 'new-member' });
  await app.control('Add Movement');
  app.cloud.hang(endpoints.userSettings);
  await app.tap('Add Movement');
  await app.tap('Skip');
  await app.seePage('workoutDraft');
  expect(readDraft().blocks[0]!.blockItems).toHaveLength(1);
});

test('EditMovementScreen opens the custom workouts if the block doesn’t exist', async () => {
  const app = await openScreen('editMovement', { ...added, blockNumber: 7 }, { as: 'new-member' });
  await app.seePage('app');
  expect(currentStack().tabs.current).toBe('workoutBuilder');
});

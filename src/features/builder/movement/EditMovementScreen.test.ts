/*
 * Runs the page for adding a movement inside the whole app, against a mock server, and checks what
 * ends up in the draft. Tests open the page with the values in `added` or a variation of them, tap
 * as a member would, and then read the draft, the navigation stack or the store. Between them they
 * cover a successful addition, the set limit, a slow server, a block that doesn't exist and a hint
 * that is shown once.
 */
import { act } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { readDraft, replaceDraft } from '#features/workoutDraft/currentDraft.ts';
import { emptyDraft } from '#features/workoutDraft/draft.ts';
import { BlockData } from '#models/builder/draft.ts';
import { change } from '#models/kernel/record.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { selectFromStore } from '#store/appStore.ts';
import { MOVEMENT_WITH_HANDLES } from '../../../../mock-server/data/catalogue/movements.ts';
import { createSampleDatabase } from '../../../../mock-server/data/database.ts';
import { renderScreen, waitUntil } from '../../../../tests/renderScreen.tsx';
import { pickedItem } from './movementForm.ts';

const { movements } = createSampleDatabase().catalogue;
/**
 * Found by its exact name, so the sample data must keep a movement called this. Otherwise reading
 * its id below fails before any test runs.
 */
const kickback = movements.find(({ name }) => name === 'Glute Kickback')!;
/**
 * The block number counts from zero: 0 is the block that the tests read as blocks[0].
 */
const added = {
  movementId: kickback.id,
  blockNumber: 0,
  numSets: 3,
  countReps: true,
  action: 'add',
} as const;

test('EditMovementScreen shows missing accessories, but still lets the member add the movement', async () => {
  const app = await renderScreen('editMovement', added, { as: 'active-member' });
  await apiRequest(endpoints.capability, { params: { userId: 'active-member' } });
  await app.see(/ankle straps/);
  await app.tap('Muscle View');
  await app.tap('Add Movement');
  await app.seePage('workoutDraft');
  // One number of reps for each of the 3 sets.
  expect(readDraft().blocks[0]!.blockItems).toMatchObject([{ numReps: [10, 10, 10] }]);
});

test('EditMovementScreen doesn’t add a movement that would exceed 50 sets', async () => {
  const app = await renderScreen('editMovement', added, { as: 'active-member' });
  // These 48 sets and the 3 to be added make 51, one more than allowed. They are in a block of
  // their own behind the empty ones, so the limit must count the whole draft and not just the
  // target block.
  const full = BlockData.make({ blockItems: [pickedItem(kickback, 48)] });
  replaceDraft(change(emptyDraft, { blocks: [...emptyDraft.blocks, full] }));
  await app.tap('Add Movement');
  await app.see('Set Limit Reached');
  // A block without movements may have no list at all, which counts as empty here.
  expect(readDraft().blocks[0]!.blockItems ?? []).toEqual([]);
});

test('EditMovementScreen suggests describing a custom movement, without waiting for the server', async () => {
  const own = { ...added, movementId: MOVEMENT_WITH_HANDLES };
  const app = await renderScreen('editMovement', own, { as: 'new-member' });
  await app.control('Add Movement');
  // Hangs only once the button is there, so that the page itself can load and just the steps after
  // it meet a silent server.
  app.server.hang(endpoints.userSettings);
  await app.tap('Add Movement');
  await app.tap('Skip');
  await app.seePage('workoutDraft');
  expect(readDraft().blocks[0]!.blockItems).toHaveLength(1);
});

test('EditMovementScreen opens the custom workouts if the block doesn’t exist', async () => {
  const app = await renderScreen(
    'editMovement',
    { ...added, blockNumber: 7 },
    { as: 'new-member' },
  );
  await app.seePage('app');
  // Besides the page, the tab matters: the member should land among the custom workouts.
  expect(currentStack().tabs.current).toBe('workoutBuilder');
});

test('EditMovementScreen shows the hint about long presses only once', async () => {
  const app = await renderScreen('editMovement', added, { as: 'active-member' });
  await app.control(/^Increase: Reps/);
  // The fake clock also runs on with real time, so that waiting for elements still works.
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const tapQuickly = async () => {
    for (let tap = 0; tap < 5; tap++) await app.tap(/^Increase: Reps/);
    // Skips 3 seconds to end one burst of taps before the next. Inside act, React applies the
    // updates that timers cause.
    await act(() => vi.advanceTimersByTimeAsync(3_000));
  };
  await tapQuickly();
  await app.see('Long press to skip faster');
  // The second burst must not begin before the store knows that the hint was seen.
  await waitUntil(() =>
    expect(selectFromStore((state) => state.userSettings?.hasSeenCounterPopover)).toBe(true),
  );
  await app.tap('Close');
  await tapQuickly();
  await app.dontSee('Long press to skip faster');
});

/*
 * Checks how a workout gets into the shared current draft: directly through `fillDraft`, and
 * through `openDraft` with its question about unsaved changes and its navigation. Results are read
 * back with `readDraft`, so each test first sets or replaces the draft it depends on.
 */
import { expect, test } from 'vitest';
import { runTask } from '#design/hooks/runTask.ts';
import { BlockData, BlockItemData } from '#models/builder/draft.ts';
import { Movement } from '#models/catalogue/movement.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { change } from '#models/kernel/record.ts';
import { createSampleDatabase } from '../../../mock-server/data/database.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { readDraft, replaceDraft } from './currentDraft.ts';
import { emptyDraft } from './draft.ts';
import { fillDraft, openDraft } from './openDraft.ts';

test('fillDraft doesn’t replace the draft if the member cancels while the workout is loading', async () => {
  const wait = new AbortController();
  // Not awaited yet: `fillDraft` pauses at its first `await`, so the abort and the new draft below
  // come before its check of the signal.
  const filling = fillDraft(Workout.make({ title: 'Arms' }), { howCreated: 'custom' }, wait.signal);
  wait.abort();
  replaceDraft(change(emptyDraft, { title: 'Legs' }));
  await filling;
  expect(readDraft().title).toBe('Legs');
});

test('openDraft replaces an unsaved workout only if the member confirms', async () => {
  const app = await renderScreen('workoutPicker', {}, { as: 'active-member' });
  const movement = Movement.make({ id: 'squat', name: 'Squat', onMachine: true, countReps: true });
  const blocks = [BlockData.make({ blockItems: [BlockItemData.make({ movement })] })];
  replaceDraft(change(emptyDraft, { title: 'Legs', blocks }));
  // 'Cancel' has to come first, since it keeps the "Legs" draft that 'Discard' then replaces.
  for (const [answer, title] of [
    ['Cancel', 'Legs'],
    ['Discard', 'Arms'],
  ] as const) {
    // `openDraft` waits for the answer, so awaiting it here, before the tap, would never finish.
    const opened = runTask((context) =>
      openDraft(context, { howCreated: 'scratch', title: 'Arms' }),
    );
    await app.see('Exit without saving?');
    await app.tap(answer);
    await opened;
    expect(readDraft().title).toBe(title);
  }
});

test('openDraft can copy a workout without a title', async () => {
  const [workout] = createSampleDatabase().members.get('active-member')!.customWorkouts;
  const untitled = change(workout!, { title: undefined });
  const app = await renderScreen('workoutPicker', {}, { as: 'active-member' });
  const source = { howCreated: 'scratch', workout: untitled, title: 'Copy', isCopy: true } as const;
  await runTask((context) => openDraft(context, source));
  await app.see('BLOCK 1');
  // A copy has no id, so that saving it creates a new workout.
  expect(readDraft()).toMatchObject({ title: 'Copy', id: undefined });
  expect(readDraft().blocks[0]!.blockItems).not.toEqual([]);
});

/*
 * Checks that fillDraft, aborted while still at work, doesn't overwrite a draft that was set in
 * the meantime.
 */
import { expect, test } from 'vitest';
import { Workout } from '#models/catalogue/workout.ts';
import { change } from '#models/kernel/record.ts';
import { readDraft, replaceDraft } from './currentDraft.ts';
import { emptyDraft } from './draft.ts';
import { fillDraft } from './openDraft.ts';

test('a workout for which the member did not wait leaves their next draft alone', async () => {
  const wait = new AbortController();
  // Not awaited here, since the abort and the new draft must come before it continues.
  const filling = fillDraft(Workout.make({ title: 'Arms' }), {}, wait.signal);
  wait.abort();
  replaceDraft(change(emptyDraft, { title: 'Legs' }));
  await filling;
  expect(readDraft().title).toBe('Legs');
});

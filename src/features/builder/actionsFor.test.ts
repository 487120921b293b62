/*
 * Checks which save action a draft offers and whether the builder can be left without losing
 * anything. The drafts in the table derive from one complete leg workout or from an empty draft,
 * and each row's `howCreated` is put on the draft before `actionsFor` sees it. Only `save` and
 * `canLeaveFreely` are compared.
 */
import { expect, test } from 'vitest';
import { BlockData, BlockItemData, DraftWorkout } from '#models/builder/draft.ts';
import { Movement } from '#models/catalogue/movement.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { change } from '#models/kernel/record.ts';
import { actionsFor } from './actionsFor.ts';
import { setBlockSetCount } from './draft/draft.ts';
import { toSets } from './draft/draftSets.ts';

const squat = Movement.make({ id: 'squat', name: 'Squat', onMachine: true, countReps: true });
const item = BlockItemData.make({ id: 'a', movement: squat, numReps: [10, 10] });
const built = DraftWorkout.make({
  title: 'Leg Day',
  blocks: [BlockData.make({ blockItems: [item] })],
});
/**
 * The sets come from `toSets(built)`, the same conversion that `wouldChange` applies to a draft,
 * so `saved` counts as unchanged until a row alters it.
 */
const parent = Workout.make({ id: 'w', title: 'Leg Day', description: '', sets: toSets(built) });
const saved = change(built, { id: 'w', parentWorkout: parent });
const dailyLift = change(saved, { parentWorkout: change(parent, { type: 'dailyLift' }) });

// The untouched copy has no id but still has its parent, so it is worth saving and can yet be left
// freely.
test.each([
  ['a new workout', built, 'scratch', 'save', false],
  ['one without a name', change(built, { title: '' }), 'scratch', undefined, false],
  ['one without moves', change(built, { blocks: [] }), 'scratch', undefined, false],
  ['nothing at all', DraftWorkout.make({}), 'scratch', undefined, true],
  ['a saved one, untouched', saved, 'custom', undefined, true],
  ['with a new estimate', change(saved, { duration: 900 }), 'custom', undefined, true],
  ['with another set', setBlockSetCount(saved, 0, 3), 'custom', 'save', false],
  ['with a description', change(saved, { description: 'Slowly' }), 'custom', 'save', false],
  ['an untouched copy', change(saved, { id: undefined }), 'scratch', 'save', true],
  ['a daily lift', dailyLift, 'dailyLift', 'updateDailyLift', true],
  ['from the coach', built, 'generatedFromChatbot', 'addFromChat', false],
] as const)('%s', (_what, draft, howCreated, save, canLeaveFreely) =>
  expect(actionsFor(change(draft, { howCreated }))).toMatchObject({ save, canLeaveFreely }),
);

/*
 * Checks which save action a draft gets and whether it can be left freely. The fixtures build on
 * each other: a new draft, the same draft linked to its saved workout, and that workout as a daily
 * lift. Each case changes at most a few fields of one of them.
 */
import { expect, test } from 'vitest';
import { BlockData, BlockItemData, DraftWorkout } from '#models/builder/draft.ts';
import { Movement } from '#models/catalogue/movement.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { change } from '#models/kernel/record.ts';
import { actionsFor } from './actionsFor.ts';
import { setBlockSetCount } from './draft.ts';
import { toSets } from './draftSets.ts';

const squat = Movement.make({ id: 'squat', name: 'Squat', onMachine: true, countReps: true });
const item = BlockItemData.make({ id: 'a', movement: squat, numReps: [10, 10] });
const built = DraftWorkout.make({
  title: 'Leg Day',
  blocks: [BlockData.make({ blockItems: [item] })],
});
/**
 * The sets come from the draft itself through `toSets`, so an unedited `saved` compares as equal
 * to its parent.
 */
const parent = Workout.make({ id: 'w', title: 'Leg Day', description: '', sets: toSets(built) });
const saved = change(built, { id: 'w', parentWorkout: parent });
/**
 * The type is set on the parent, because `actionsFor` looks there for a daily lift. It can be
 * saved even when unchanged.
 */
const dailyLift = change(saved, { parentWorkout: change(parent, { type: 'dailyLift' }) });

// Columns: case, draft, `howCreated`, expected `save`, expected `canLeaveFreely`. The copy has no
// id but keeps its parent, so it is worth saving and yet has no changes to lose.
test.each([
  ['a new workout', built, 'scratch', 'save', false],
  ['a workout without a name', change(built, { title: '' }), 'scratch', undefined, false],
  ['a workout without movements', change(built, { blocks: [] }), 'scratch', undefined, false],
  ['an empty draft', DraftWorkout.make({}), 'scratch', undefined, true],
  ['an unchanged saved workout', saved, 'custom', undefined, true],
  [
    'a saved workout with a new duration estimate',
    change(saved, { duration: 900 }),
    'custom',
    undefined,
    true,
  ],
  ['a saved workout with another set', setBlockSetCount(saved, 0, 3), 'custom', 'save', false],
  [
    'a saved workout with a new description',
    change(saved, { description: 'Slowly' }),
    'custom',
    'save',
    false,
  ],
  ['an unchanged copy', change(saved, { id: undefined }), 'scratch', 'save', true],
  ['a daily lift', dailyLift, 'dailyLift', 'updateDailyLift', true],
  ['a workout from the chat', built, 'generatedFromChatbot', 'addFromChat', false],
] as const)(
  'actionsFor returns the actions for %s',
  (_what, draft, howCreated, save, canLeaveFreely) =>
    expect(actionsFor(change(draft, { howCreated }))).toMatchObject({ save, canLeaveFreely }),
);

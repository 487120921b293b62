/*
 * Checks how a form is opened from a movement and an optional existing item, adjusted, and built
 * back into an item. The table runs openingForm and buildItem in one go without edits, so it shows
 * what would be saved if the member changed nothing. The later tests call the helpers for single
 * settings directly.
 */
import { expect, test } from 'vitest';
import { BlockItemData } from '#models/builder/draft.ts';
import { Movement, OnMachineInfo } from '#models/catalogue/movement.ts';
import {
  buildItem,
  openingForm,
  pickedItem,
  selectMode,
  toggleSide,
  toggleWarmUp,
  toggleWeightMode,
  withValue,
} from './movementForm.ts';

/**
 * Defaults to a movement on the machine that counts reps. The second argument overrides this, and
 * the name doubles as the id.
 */
const movement = (name: string, more: Partial<Movement> = {}) =>
  Movement.make({ id: name, name, onMachine: true, countReps: true, ...more });
const squat = movement('squat');
const lunge = movement('lunge', { isAlternating: true });
const plank = movement('plank', { countReps: false });
/**
 * The resistance type is what makes the form add a level, which the table expects to be 5.
 */
const rowing = movement('rowing', {
  onMachineInfo: OnMachineInfo.make({ resistanceType: 'zephyn' }),
});

/**
 * The 3 sets apply only without an item. An existing item brings its own number, as timedPull does
 * with 2.
 */
const open = (of: Movement, item?: BlockItemData) =>
  openingForm({ movement: of, item, numSets: 3, hasSides: false });
const build = (of: Movement, item?: BlockItemData) =>
  buildItem(open(of, item), { movement: of, hasSides: false }, 'a');
/**
 * Gives the item that a newly added movement gets. Passing it to build with another movement plays
 * through a replacement.
 */
const added = (of: Movement) => build(of);
const pushUp = movement('push-up', { onMachine: false });
const pull = movement('pull', { onMachineInfo: OnMachineInfo.make({ resistanceType: 'spring' }) });
const timedPull = BlockItemData.make({ movement: pull, duration: [40, 40] });
/**
 * The warm-up is one of the three entries. For plank it is dropped, which leaves the two durations
 * of 30 that the table expects.
 */
const warmUp = BlockItemData.make({ movement: squat, numReps: [8, 8, 8], startWithWarmUp: true });
const dropSets = BlockItemData.make({ movement: squat, numReps: [8, 8], dropSet: true });

// toMatchObject compares only the listed fields, so the rows name a field as undefined where its
// absence matters.
test.each([
  ['gives a new movement reps', squat, undefined, { numReps: [10, 10, 10] }],
  ['doubles the reps of an alternating movement', lunge, undefined, { numReps: [20, 20, 20] }],
  [
    'gives a movement without reps a duration',
    plank,
    undefined,
    { duration: [30, 30, 30], numReps: undefined },
  ],
  [
    'adds a resistance level if the movement needs one',
    rowing,
    undefined,
    { duration: [30, 30, 30], prescribedResistanceLevel: 5 },
  ],
  [
    'keeps a duration that the member has chosen',
    pull,
    timedPull,
    { duration: [40, 40], numReps: undefined },
  ],
  [
    'removes the warm-up if the new movement has no reps',
    plank,
    warmUp,
    { duration: [30, 30], startWithWarmUp: false },
  ],
  ['keeps drop sets', squat, dropSets, { numReps: [8, 8], dropSet: true }],
  [
    'removes the resistance level with the movement that needed it',
    squat,
    added(rowing),
    { numReps: [10, 10, 10], prescribedResistanceLevel: undefined },
  ],
  [
    'adds a resistance level to a replacement that needs one',
    rowing,
    added(squat),
    { numReps: undefined, prescribedResistanceLevel: 5 },
  ],
  [
    'doubles the reps for an alternating replacement',
    lunge,
    added(squat),
    { numReps: [20, 20, 20] },
  ],
  [
    'halves the reps of an alternating movement for other replacements',
    squat,
    added(lunge),
    { numReps: [10, 10, 10] },
  ],
])('buildItem %s', (_what, of, item, expected) => expect(build(of, item)).toMatchObject(expected));

test('pickedItem sets reps only for movements that lift weight', () => {
  // Has its reps hidden and still gets them, because it lifts weight. The push-up counts reps but
  // is not on the machine, so it gets seconds.
  const row = movement('row', {
    hideReps: true,
    onMachineInfo: OnMachineInfo.make({ resistanceType: 'standard' }),
  });
  expect(pickedItem(row, 2)).toMatchObject({ numReps: [10, 10], duration: undefined });
  expect(pickedItem(pushUp, 2)).toMatchObject({ numReps: undefined, duration: [30, 30] });
});

test('withValue also changes the following sets with the same value', () => {
  expect(withValue([12, 12, 10], 8, 0)).toEqual([8, 8, 10]);
  // Starting at the second set, the equal value before it stays, and the 10 after it differs and
  // stops the change.
  expect(withValue([12, 12, 10], 8, 1)).toEqual([12, 8, 10]);
  expect(withValue([12, 12, 10], 8)).toEqual([8, 8, 8]);
});

test('the form adjusts settings that depend on each other', () => {
  const form = open(squat);
  expect(toggleWarmUp(toggleWarmUp(form, true), false)).toEqual(form);
  const both = toggleWeightMode(toggleWeightMode(form, 'eccentric'), 'chains');
  // The third mode can't join the other two, so the set comes back as it was.
  expect([...toggleWeightMode(both, 'kelvra').weightModes]).toEqual(['eccentric', 'chains']);
  expect(toggleSide(toggleSide(form, 'left'), 'left').movementSide).toBe('both');
  // Differing seconds would be hidden behind a single stepper, so choosing their mode has to open
  // all sets.
  const uneven = { ...form, secondsPerSet: [30, 45] };
  expect(selectMode(uneven, 'duration').allSetsShown).toBe(true);
});

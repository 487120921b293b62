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

const movement = (name: string, more: Partial<Movement> = {}) =>
  Movement.make({ id: name, name, onMachine: true, countReps: true, ...more });
const squat = movement('squat');
const lunge = movement('lunge', { isAlternating: true });
const plank = movement('plank', { countReps: false });
const rowing = movement('rowing', {
  onMachineInfo: OnMachineInfo.make({ resistanceType: 'zephyn' }),
});

const open = (of: Movement, item?: BlockItemData) =>
  openingForm({ movement: of, item, numSets: 3, hasSides: false });
const build = (of: Movement, item?: BlockItemData) =>
  buildItem(open(of, item), { movement: of, hasSides: false }, 'a');
const added = (of: Movement) => build(of);
const pushUp = movement('push-up', { onMachine: false });
const pull = movement('pull', { onMachineInfo: OnMachineInfo.make({ resistanceType: 'spring' }) });
const timedPull = BlockItemData.make({ movement: pull, duration: [40, 40] });
const warmUp = BlockItemData.make({ movement: squat, numReps: [8, 8, 8], startWithWarmUp: true });
const dropSets = BlockItemData.make({ movement: squat, numReps: [8, 8], dropSet: true });

test.each([
  ['a new one is counted', squat, undefined, { numReps: [10, 10, 10] }],
  ['on both sides in turn', lunge, undefined, { numReps: [20, 20, 20] }],
  ['what has no reps is timed', plank, undefined, { duration: [30, 30, 30], numReps: undefined }],
  [
    'against a level, too',
    rowing,
    undefined,
    { duration: [30, 30, 30], prescribedResistanceLevel: 5 },
  ],
  ['what was timed stays so', pull, timedPull, { duration: [40, 40], numReps: undefined }],
  ['no warm-up by time', plank, warmUp, { duration: [30, 30], startWithWarmUp: false }],
  ['drop sets stay so', squat, dropSets, { numReps: [8, 8], dropSet: true }],
  [
    'a level goes with its movement',
    squat,
    added(rowing),
    { numReps: [10, 10, 10], prescribedResistanceLevel: undefined },
  ],
  [
    'a level comes with its movement',
    rowing,
    added(squat),
    { numReps: undefined, prescribedResistanceLevel: 5 },
  ],
  ['in turns there are twice as many', lunge, added(squat), { numReps: [20, 20, 20] }],
  ['and half as many otherwise', squat, added(lunge), { numReps: [10, 10, 10] }],
])('%s', (_what, of, item, expected) => expect(build(of, item)).toMatchObject(expected));

test('of several that are picked at once, only what lifts weight is counted', () => {
  const row = movement('row', {
    hideReps: true,
    onMachineInfo: OnMachineInfo.make({ resistanceType: 'standard' }),
  });
  expect(pickedItem(row, 2)).toMatchObject({ numReps: [10, 10], duration: undefined });
  expect(pickedItem(pushUp, 2)).toMatchObject({ numReps: undefined, duration: [30, 30] });
});

test('a set changes with those after it that are like it', () => {
  expect(withValue([12, 12, 10], 8, 0)).toEqual([8, 8, 10]);
  expect(withValue([12, 12, 10], 8, 1)).toEqual([12, 8, 10]);
  expect(withValue([12, 12, 10], 8)).toEqual([8, 8, 8]);
});

test('one choice answers to another', () => {
  const form = open(squat);
  expect(toggleWarmUp(toggleWarmUp(form, true), false)).toEqual(form);
  const both = toggleWeightMode(toggleWeightMode(form, 'eccentric'), 'chains');
  expect([...toggleWeightMode(both, 'kelvra').weightModes]).toEqual(['eccentric', 'chains']);
  expect(toggleSide(toggleSide(form, 'left'), 'left').movementSide).toBe('both');
  const uneven = { ...form, secondsPerSet: [30, 45] };
  expect(selectMode(uneven, 'duration').allSetsShown).toBe(true);
});

/*
 * Checks how accessories are merged and how resistance is tested, using one shared movement that
 * the cases copy and alter.
 */
import { expect, test } from 'vitest';
import { Movement, OnMachineInfo } from './movement.ts';
import { movementAccessories, usesSpringResistance } from './movementValues.ts';

const movement = Movement.make({
  id: 'm',
  name: 'Row',
  onMachine: true,
  countReps: true,
  onMachineInfo: OnMachineInfo.make({ accessory: 'bar', resistanceType: 'spring' }),
  offMachineAccessories: ['bench', 'none', 'bar'],
});

test('movementAccessories returns each accessory once, and never "none"', () => {
  // The order counts after spreading: the trainer's `bar` enters the set first, then `bench`, and
  // the second `bar` changes nothing.
  expect([...movementAccessories(movement)]).toEqual(['bar', 'bench']);
  // Without `onMachineInfo`, the helper itself puts `none` into the set, so this covers a second
  // source of it.
  expect(movementAccessories({ ...movement, onMachineInfo: undefined }).has('none')).toBe(false);
});

test('usesSpringResistance is false for movements without the trainer', () => {
  expect(usesSpringResistance(movement)).toBe(true);
  // The copy keeps its `spring` resistance type, so the result depends on `onMachine` alone.
  expect(usesSpringResistance({ ...movement, onMachine: false })).toBe(false);
});

import { expect, test } from 'vitest';
import { Movement, OnMachineInfo } from '#models/catalogue/movement.ts';
import { restMovementId } from '#models/catalogue/movementValues.ts';
import { newAppState } from '#store/newAppState.ts';
import type { Filters } from '../filters/filters.ts';
import { chooseItem, excludeItem, noFilters } from '../filters/filters.ts';
import {
  isSingleChoice,
  movementFilterOptions,
  movementFilterProperties,
  passesMovementFilters,
} from './movementFilters.ts';
import { findMovements, selectMovementGroups } from './movementGroups.ts';

const movement = (name: string, more: Partial<Movement> = {}) =>
  Movement.make({ id: name, name, onMachine: false, countReps: true, ...more });

const movements = new Map(
  [
    movement('bench Press', {
      onMachine: true,
      muscleGroups: ['chest', 'triceps'],
      bodyRegion: 'upper',
      onMachineInfo: OnMachineInfo.make({ accessory: 'bar', armAngle: 'low' }),
    }),
    movement('Push Up', { muscleGroups: ['chest'], bodyRegion: 'upper' }),
    movement('90/90 Hip Switch', { bodyRegion: 'lower' }),
    movement('Élevé'),
    movement('Anything', { isGeneric: true }),
    movement('Rest', { id: restMovementId }),
  ].map((one) => [one.id, one]),
);

test('selectMovementGroups groups movements by their first letter or "#"', () => {
  const groups = selectMovementGroups(newAppState({ movements }));
  expect(Array.from(groups, ([letter, all]) => [letter, all.length])).toEqual([
    ['B', 1],
    ['P', 1],
    ['#', 2],
  ]);
});

test.each([
  ['press  BENCH', ['bench Press']],
  ['rest', []],
  ['thing', []],
])('splitByCompletion for "%s" returns %j', (text, names) => {
  expect(findMovements(movements, text).map(({ name }) => name)).toEqual(names);
});

const options = movementFilterOptions({ hasKestrune: false, newAccessories: ['ankleStraps'] });

/** Selects items by their names. "not" excludes an item. */
const choose = (names: readonly string[]): Filters =>
  names.reduce((filters, name) => {
    const wanted = name.replace('not ', '');
    const option = options.find(({ items }) => items.some((item) => item.name === wanted))!;
    const item = option.items.find((one) => one.name === wanted)!;
    return name === wanted
      ? chooseItem(filters, item, isSingleChoice(option))
      : excludeItem(filters, item);
  }, noFilters);

test.each([
  [['Chest'], ['bench Press', 'Push Up']],
  [['Chest', 'not Triceps'], ['Push Up']],
  [
    ['Upper Body', 'Lower Body', 'Bodyweight Only'],
    ['Push Up', '90/90 Hip Switch'],
  ],
  [['Bodyweight Only', 'On Wexal'], ['bench Press']],
  [['Bar', 'Low Angle'], ['bench Press']],
  [['Bar', 'High Angle'], []],
  [['Chest', 'not Bar'], ['Push Up']],
])('passesMovementFilters with %j accepts %j', (names, kept) => {
  const filters = choose(names);
  const passing = [...movements.values()].filter((one) => passesMovementFilters(filters, one));
  expect(passing.map(({ name }) => name).filter((name) => name !== 'Élevé')).toEqual(kept);
});

test('movementFilterProperties contains selected and excluded muscles', () => {
  expect(movementFilterProperties(choose(['Chest', 'not Back', 'On Wexal']))).toEqual({
    movements: '[On Wexal]',
    muscleGroup: '[Chest, Back]',
  });
});

/*
 * Checks the movement filters against three small movements. Selections are written as item names,
 * and `choose` turns them into `Filters` with the same functions that the other lists use, so the
 * rule for single choices is tested along with the matching.
 */
import { expect, test } from 'vitest';
import { Movement, OnMachineInfo } from '#models/catalogue/movement.ts';
import type { Filters } from './filters.ts';
import { chooseItem, excludeItem, noFilters } from './filters.ts';
import {
  isSingleChoice,
  movementFilterOptions,
  movementFilterProperties,
  passesMovementFilters,
} from './movementFilters.ts';

/**
 * `more` is spread last, so it can override the defaults, such as `onMachine`.
 */
const movement = (name: string, more: Partial<Movement>) =>
  Movement.make({ id: name, name, onMachine: false, countReps: true, ...more });

const movements = [
  movement('bench Press', {
    onMachine: true,
    muscleGroups: ['chest', 'triceps'],
    bodyRegion: 'upper',
    onMachineInfo: OnMachineInfo.make({ accessory: 'bar', armAngle: 'low' }),
  }),
  movement('Push Up', { muscleGroups: ['chest'], bodyRegion: 'upper' }),
  movement('90/90 Hip Switch', { bodyRegion: 'lower' }),
];

const options = movementFilterOptions({ hasKestrune: false, newAccessories: ['ankleStraps'] });

/** Selects items by their names. "not" excludes an item. */
const choose = (names: readonly string[]): Filters =>
  names.reduce((filters, name) => {
    // The first option with an item of this name is used, so the names in the tests must be unique
    // across options. A misspelled name fails here instead of selecting nothing.
    const wanted = name.replace('not ', '');
    const option = options.find(({ items }) => items.some((item) => item.name === wanted))!;
    const item = option.items.find((one) => one.name === wanted)!;
    return name === wanted
      ? chooseItem(filters, item, isSingleChoice(option))
      : excludeItem(filters, item);
  }, noFilters);

// Items of one option are alternatives, while different options must all match: upper or lower
// body, and bodyweight. "On Wexal" replaces "Bodyweight Only", because the location allows one
// choice, so only the bench press is left.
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
  const passing = movements.filter((one) => passesMovementFilters(filters, one));
  expect(passing.map(({ name }) => name)).toEqual(kept);
});

test('movementFilterProperties contains selected and excluded muscles', () => {
  // Selected muscles come before excluded ones, and the text doesn't tell them apart.
  expect(movementFilterProperties(choose(['Chest', 'not Back', 'On Wexal']))).toEqual({
    movements: '[On Wexal]',
    muscleGroup: '[Chest, Back]',
  });
});

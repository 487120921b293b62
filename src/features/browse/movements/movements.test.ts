/*
 * Checks the grouping and the text search of movements on plain data, without rendering. Both
 * tests share one map, so a movement added for one of them can change what the other expects.
 */
import { expect, test } from 'vitest';
import { Movement } from '#models/catalogue/movement.ts';
import { restMovementId } from '#models/catalogue/movementValues.ts';
import { newAppState } from '#store/newAppState.ts';
import { findMovements, selectMovementGroups } from './movementGroups.ts';

const movement = (name: string, more: Partial<Movement> = {}) =>
  Movement.make({ id: name, name, onMachine: false, countReps: true, ...more });

const movements = new Map(
  [
    movement('bench Press'),
    movement('Push Up'),
    movement('90/90 Hip Switch'),
    movement('Élevé'),
    movement('Anything', { isGeneric: true }),
    movement('Rest', { id: restMovementId }),
  ].map((one) => [one.id, one]),
);

test('selectMovementGroups groups movements by their first letter or "#"', () => {
  // The "#" group holds "90/90 Hip Switch" and "Élevé", because "É" is outside A to Z. The generic
  // movement and the rest are left out, so there is no "A" or "R".
  const groups = selectMovementGroups(newAppState({ movements }));
  expect(Array.from(groups, ([letter, all]) => [letter, all.length])).toEqual([
    ['B', 1],
    ['P', 1],
    ['#', 2],
  ]);
});

// The two spaces in "press  BENCH" produce an empty word, which every name contains, so it
// excludes nothing.
test.each([
  ['press  BENCH', ['bench Press']],
  ['rest', []],
  ['thing', []],
])('findMovements for "%s" returns %j', (text, names) => {
  expect(findMovements(movements, text).map(({ name }) => name)).toEqual(names);
});

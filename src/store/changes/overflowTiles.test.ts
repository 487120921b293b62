import { expect, test } from 'vitest';
import { Tile } from '#models/catalogue/tile.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { newAppState } from '../newAppState.ts';
import { mergeOverflowTiles } from './overflowTiles.ts';

const KEEPS_ORDER = '7f9a93ce-571d-4f47-9a48-495a832ba884';

const workout = (workoutId: string, title: string, day?: string) =>
  Tile.make({
    type: 'workout',
    workoutId,
    title,
    publishedAt: day ? parseDateTime(day) : undefined,
  });
const advert = (title: string) => Tile.make({ type: 'workout', title });

const march = workout('a', 'March', '2024-03-01');
const april = workout('b', 'April', '2024-04-01');
const undatedA = workout('c', 'Alpha');
const undatedB = workout('d', 'Beta');
const marchAgain = workout('a', 'March, again', '2024-03-01');

test.each([
  [
    'replaces all tiles with the first page',
    'group',
    0,
    [april],
    [march, advert('X')],
    [march, advert('X')],
  ],
  [
    'sorts tiles by date, newest first, and then by title',
    'group',
    0,
    [],
    [undatedB, march, undatedA, april],
    [april, march, undatedA, undatedB],
  ],
  [
    'replaces tiles that a later page contains again',
    'group',
    10,
    [march, undatedB],
    [marchAgain, april, advert('X')],
    [april, marchAgain, undatedB, advert('X')],
  ],
  [
    'keeps the order of some groups',
    KEEPS_ORDER,
    0,
    [],
    [march, advert('X'), april],
    [march, advert('X'), april],
  ],
  [
    'adds only new tiles to these groups',
    KEEPS_ORDER,
    10,
    [march],
    [marchAgain, april],
    [march, april],
  ],
])('mergeOverflowTiles %s', (_what, groupId, offset, known, page, merged) => {
  const state = newAppState({ overflowTiles: new Map([[groupId, known]]) });
  const titles = mergeOverflowTiles(state, groupId, page, offset).overflowTiles?.get(groupId);
  expect(titles?.map((tile) => tile.title)).toEqual(merged.map((tile) => tile.title));
});

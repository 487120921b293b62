/*
 * Sends a stack through saveStack, structuredClone and restoreStack, and compares the names and
 * extras of the pages that come back.
 */
import { expect, test } from 'vitest';
import { BlockItemData } from '#models/builder/draft.ts';
import { firstHomeTabs } from './homeTabs.ts';
import { urlOf } from './location.ts';
import { pageAt } from './pages.ts';
import { restoreStack, saveStack } from './stack.ts';

const url = urlOf('editMovement', {
  movementId: 'squat',
  blockNumber: 0,
  numSets: 3,
  countReps: true,
  action: 'replace',
});
const item = BlockItemData.make({ id: 'item', numReps: [8, 8], weightModes: new Set(['chains']) });

test('restoreStack restores the data of a page if its route saves it', () => {
  // structuredClone throws on functions, so this callback shows that savePage drops them before
  // the clone.
  const photo = { achievement: { name: 'First' }, shareWithoutPhoto: () => {} };
  const given = [
    pageAt('/app'),
    pageAt(url, item),
    pageAt('/photo-share/a.png/First', photo),
    pageAt('/app/mobile-player', { workout: {} }),
  ];
  const saved = structuredClone(saveStack({ pages: given, tabs: firstHomeTabs }));
  const opened = restoreStack(saved).pages.map(({ name, values }) => [name, values['extra']]);
  // Four pages go in and three come back: the player is dropped, and the photo page keeps its
  // achievement without the callback.
  expect(opened).toEqual([
    ['app', undefined],
    ['editMovement', item],
    ['photoShare', { achievement: photo.achievement }],
  ]);
});

import { expect, test } from 'vitest';
import { BlockItemData } from '#models/builder/draft.ts';
import { firstHomeTabs } from './homeTabs.ts';
import { addressOf } from './location.ts';
import { pageAt } from './pages.ts';
import type { SavedStack } from './stack.ts';
import { restoreStack, saveStack } from './stack.ts';

const address = addressOf('editMovement', {
  movementId: 'squat',
  blockNumber: 0,
  numSets: 3,
  countReps: true,
  action: 'replace',
});
const item = BlockItemData.make({ id: 'item', numReps: [8, 8], weightModes: new Set(['chains']) });

test('a page that is opened again has what it was given, if that can be written and still reads', () => {
  const saved = saveStack({
    pages: [pageAt('/app'), pageAt(address, item), pageAt('/app/mobile-player', { workout: {} })],
    tabs: firstHomeTabs,
  });
  const open = (stack: SavedStack) =>
    restoreStack(structuredClone(stack)).pages.map(({ name, values }) => [name, values['extra']]);
  expect(open(saved)).toEqual([
    ['app', undefined],
    ['editMovement', item],
  ]);
  const ofOldApp = { ...saved, pages: saved.pages.map((page) => ({ ...page, extra: ['old'] })) };
  expect(open(ofOldApp)).toEqual([
    ['app', undefined],
    ['editMovement', undefined],
  ]);
});

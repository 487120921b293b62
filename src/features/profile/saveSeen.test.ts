/*
 * Checks that two overlapping calls of `saveSeen` both end up in the store.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { appStore } from '#store/appStore.ts';
import { openScreen } from '../../../tests/openScreen.tsx';
import { saveSeen } from './saveSeen.ts';

test('saveSeen saves two hints at the same time', async () => {
  const app = await openScreen('accountSettings', {}, { as: 'new-member' });
  app.cloud.slow(endpoints.userSettings, 50, 1, 'post');
  // Both calls start before either is awaited, while a slowed response gives them time to overlap.
  await Promise.all([saveSeen('hasSeenBodygramInstructions'), saveSeen('hasClosedWexal101Ad')]);
  expect(appStore.getState().userSettings).toMatchObject({
    hasSeenBodygramInstructions: true,
    hasClosedWexal101Ad: true,
  });
});

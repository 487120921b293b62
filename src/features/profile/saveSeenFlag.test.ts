/*
 * Checks that two calls of `saveSeenFlag` made together both end up in the store.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { appStore } from '#store/appStore.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { saveSeenFlag } from './saveSeenFlag.ts';

test('saveSeenFlag saves two hints at the same time', async () => {
  const app = await renderScreen('accountSettings', {}, { as: 'new-member' });
  app.server.slow(endpoints.userSettings, 50, 1, 'post');
  // Both calls are made at once, but the second request waits in the queue behind the first. The
  // store is read after both have finished.
  await Promise.all([
    saveSeenFlag('hasSeenBodygramInstructions'),
    saveSeenFlag('hasClosedWexal101Ad'),
  ]);
  expect(appStore.getState().userSettings).toMatchObject({
    hasSeenBodygramInstructions: true,
    hasClosedWexal101Ad: true,
  });
});

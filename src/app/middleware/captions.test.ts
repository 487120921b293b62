/*
 * Installs the captions effect as the store's single effect and checks that the purge action
 * removes the stored preference.
 */
import { expect, test } from 'vitest';
import { preferenceNames, writePreference } from '#host/preferences.ts';
import { appStore, storeActions } from '#store/appStore.ts';
import { forgetCaptions } from './captions.ts';

test('a log-out forgets whether the member wants captions', () => {
  appStore.setEffects([forgetCaptions]);
  writePreference('closedCaptionsEnabledKey', 'true');
  storeActions().purge();
  expect(preferenceNames('')).toEqual([]);
});

import { expect, test } from 'vitest';
import { preferenceNames, writePreference } from '#host/preferences.ts';
import { appStore, storeActions } from '#store/appStore.ts';
import { forgetCaptions, forgetPlaceInWorkout } from './workoutActivity.ts';

test('a log-out forgets what the phone keeps of the member’s workout', () => {
  appStore.setEffects([forgetPlaceInWorkout, forgetCaptions]);
  writePreference('ongoingWorkoutStateKey', '{}');
  writePreference('closedCaptionsEnabledKey', 'true');
  expect(preferenceNames('')).toHaveLength(2);
  storeActions().purge();
  expect(preferenceNames('')).toEqual([]);
});

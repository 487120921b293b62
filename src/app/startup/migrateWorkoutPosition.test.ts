import { expect, test } from 'vitest';
import { interruptWorkout } from '#features/player/upload/testing.ts';
import { writePreference } from '#host/preferences.ts';
import { appStore, selectFromStore } from '#store/appStore.ts';
import { migrateWorkoutPosition } from './migrateWorkoutPosition.ts';

test('migrateWorkoutPosition restores the position that an earlier version saved, unless there is a newer one', () => {
  interruptWorkout('yoga');
  appStore.replaceState({ ...appStore.getState(), ongoingWorkoutState: undefined });
  const old = {
    lastShownDateTime: '2030-01-01T08:00:00.000Z',
    restDuration: 0,
    loadingDuration: 0,
    totalDurationBySession: { '"2030-01-01T07:00:00.000Z"': 120_000_000 },
    position: 120_000_000,
  };
  const positions = [old.position, 1].map((position) => {
    writePreference('ongoingWorkoutStateKey', JSON.stringify({ ...old, position }));
    migrateWorkoutPosition();
    return selectFromStore(({ ongoingWorkoutState }) => ongoingWorkoutState?.position);
  });
  expect(positions).toEqual([old.position, old.position]);
  expect(localStorage).toHaveLength(0);
});

import { readPreference, removePreference } from '#host/preferences.ts';
import { OngoingWorkoutState } from '#models/activity/workoutActivity.ts';
import { isJsonObject, parseJson } from '#models/kernel/json.ts';
import { appStore, storeActions } from '#store/appStore.ts';
import { runSafely } from '#telemetry/errorReports.ts';

const KEY = 'ongoingWorkoutStateKey';

/**
 * Moves the position in an interrupted workout to the state. Earlier versions saved it separately.
 */
export function migrateWorkoutPosition(): void {
  const text = readPreference(KEY);
  removePreference(KEY);
  const { ongoingWorkoutActivityId: workoutActivityId, ongoingWorkoutState } = appStore.getState();
  if (text === undefined || workoutActivityId === undefined || ongoingWorkoutState) return;
  runSafely(() => {
    const position = parseJson(text);
    if (!isJsonObject(position)) return;
    storeActions().saveOngoingWorkoutState(
      OngoingWorkoutState.read({ ...position, workoutActivityId }),
    );
  });
}

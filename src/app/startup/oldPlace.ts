import { readPreference, removePreference } from '#host/preferences.ts';
import { OngoingWorkoutState } from '#models/activity/workoutActivity.ts';
import { isJsonObject, parseJson } from '#models/kernel/json.ts';
import { appStore, storeActions } from '#store/appStore.ts';
import { attempt } from '#telemetry/errorReports.ts';

const KEY = 'ongoingWorkoutStateKey';

/** Earlier versions kept beside the state where the member stands in a workout. */
export function takeOldPlace(): void {
  const text = readPreference(KEY);
  removePreference(KEY);
  const { ongoingWorkoutActivityId: workoutActivityId, ongoingWorkoutState } = appStore.getState();
  if (text === undefined || workoutActivityId === undefined || ongoingWorkoutState) return;
  attempt(() => {
    const place = parseJson(text);
    if (!isJsonObject(place)) return;
    storeActions().saveOngoingWorkoutState(
      OngoingWorkoutState.read({ ...place, workoutActivityId }),
    );
  });
}

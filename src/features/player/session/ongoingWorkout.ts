import { readPreference, writePreference } from '#host/preferences.ts';
import { OngoingWorkoutState } from '#models/activity/workoutActivity.ts';
import { formatJson, parseJson } from '#models/kernel/json.ts';
import { attempt, reportCaughtError } from '#telemetry/errorReports.ts';

const KEY = 'ongoingWorkoutStateKey';

/** Written every few seconds, at once and in place: the phone may die at any moment. */
export const writeOngoingWorkoutState = (state: OngoingWorkoutState): void =>
  attempt(() => writePreference(KEY, formatJson(OngoingWorkoutState.write(state))));

/** Where the member stood in the workout that is under way. */
export function readOngoingWorkoutState(): OngoingWorkoutState | undefined {
  const text = readPreference(KEY);
  if (text === undefined) return undefined;
  try {
    return OngoingWorkoutState.read(parseJson(text));
  } catch (error) {
    reportCaughtError(error);
    return undefined;
  }
}

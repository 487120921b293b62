import { removePreference } from '#host/preferences.ts';
import { after } from '#store/appStore.ts';

/** Where the member stood in a workout means nothing once it is no longer under way. */
export const forgetPlaceInWorkout = after(['clearOngoingWorkoutActivity', 'purge'], () =>
  removePreference('ongoingWorkoutStateKey'),
);

export const forgetCaptions = after(['purge'], () => removePreference('closedCaptionsEnabledKey'));

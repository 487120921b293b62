import { removePreference } from '#host/preferences.ts';
import { after } from '#store/appStore.ts';

/** Whether a member wants captions is nothing to the next one. */
export const forgetCaptions = after(['purge'], () => removePreference('closedCaptionsEnabledKey'));

import { useState } from 'react';
import { readPreference, writePreference } from '#host/preferences.ts';

const KEY = 'closedCaptionsEnabledKey';

/** Returns the setting for captions. It is saved on the phone until log-out. */
export function useClosedCaptions() {
  const [areOn, setOn] = useState(() => readPreference(KEY) === 'true');
  const toggle = (): void => {
    setOn(!areOn);
    writePreference(KEY, String(!areOn));
  };
  return { areOn, toggle };
}

export type ClosedCaptions = ReturnType<typeof useClosedCaptions>;

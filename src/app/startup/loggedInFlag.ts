import { readPreference, writePreference } from '#host/preferences.ts';

const KEY = 'logged_in_status';

/** Whether the last known session had a token. It is there before anything else has been loaded. */
export const readLoggedInFlag = (): boolean => readPreference(KEY) === 'true';

/** A log-out says so. A flag that is missing says nothing: browsers lose small things first. */
export const wasLoggedOut = (): boolean => readPreference(KEY) === 'false';

export const writeLoggedInFlag = (isLoggedIn: boolean): void =>
  writePreference(KEY, String(isLoggedIn));

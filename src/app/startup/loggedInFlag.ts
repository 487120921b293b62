import { readPreference, writePreference } from '#host/preferences.ts';

const KEY = 'logged_in_status';

/** A log-out says so. A flag that is missing says nothing: browsers lose small things first. */
export const wasLoggedOut = (): boolean => readPreference(KEY) === 'false';

/**
 * Whether the last known session had a token, told before anything else has been loaded. Where the flag
 * is missing, an address inside the app speaks for a session.
 */
export const mayBeLoggedIn = (): boolean =>
  readPreference(KEY) === 'true' || (!wasLoggedOut() && location.pathname.startsWith('/app'));

export const writeLoggedInFlag = (isLoggedIn: boolean): void =>
  writePreference(KEY, String(isLoggedIn));

import { useSyncExternalStore } from 'react';
import { followAppLifecycle } from '#host/lifecycle.ts';
import { timeZoneOffset } from '#host/timeZone.ts';
import { now } from '#models/kernel/dateTime.ts';

const presentOffset = (): number => timeZoneOffset(now());

/** For what shows times of day: it is drawn anew when the member comes back from another time zone. */
export const useTimeZone = (): number => useSyncExternalStore(followAppLifecycle, presentOffset);

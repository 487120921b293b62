import { useSyncExternalStore } from 'react';
import { subscribeToAppLifecycle } from '#host/lifecycle.ts';
import { timeZoneOffset } from '#host/timeZone.ts';
import { now } from '#models/kernel/dateTime.ts';

const currentOffset = (): number => timeZoneOffset(now());

/**
 * Re-renders a component that shows times of day when the member returns from another time zone.
 */
export const useTimeZone = (): number =>
  useSyncExternalStore(subscribeToAppLifecycle, currentOffset);

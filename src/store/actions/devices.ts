/*
 * Computes state changes for paired heart rate monitors, the health app connection and the watch
 * setting. Pairing and removal keep two fields in step, the list of monitors and the last one
 * paired, and both compare devices with the same equality test instead of by identity.
 */
import type { AppState } from '#models/AppState.ts';
import { HRMDevice } from '#models/devices/heartRateMonitor.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { change } from '#models/kernel/record.ts';
import { removeWhere } from '../changes/lists.ts';
import { sets } from './fields.ts';

const isDevice = (device: HRMDevice) => (candidate: HRMDevice) =>
  HRMDevice.equals(candidate, device);

/**
 * A device that is already in the list keeps its old object and place there, while
 * `lastPairedHRMDevice` gets the new object.
 */
export const connectedToHRMDevice = (
  { pairedHRMDevices: paired = [] }: AppState,
  device: HRMDevice,
) => ({
  lastPairedHRMDevice: device,
  pairedHRMDevices: paired.some(isDevice(device)) ? paired : [...paired, device],
});

/**
 * If the last paired device is removed, no other one from the list takes its place.
 */
export const removeHRMDevice = (
  { lastPairedHRMDevice: last, pairedHRMDevices }: AppState,
  device: HRMDevice,
) => ({
  lastPairedHRMDevice: last && HRMDevice.equals(last, device) ? undefined : last,
  pairedHRMDevices: removeWhere(pairedHRMDevices, isDevice(device)),
});

/** Resets the synced values, because a newly connected health store may not contain them. */
export const connectedToHealthApp = ({ appDetails }: AppState, grantedAt: DateTime) => ({
  lastSyncedWexalHeight: undefined,
  lastSyncedWexalWeight: undefined,
  appDetails: change(appDetails, {
    connectedToHealthApp: true,
    healthkitPermissionsGrantedDate: grantedAt,
  }),
});

export const updateLastSyncedHeight = sets('lastSyncedWexalHeight');
export const updateLastSyncedWeight = sets('lastSyncedWexalWeight');
export const setAppleWatchEnabled = sets('enabledAppleWatch');
export const keepHealthExport = sets('healthExport');

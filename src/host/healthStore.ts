import type { HealthConnectPermission } from '#models/devices/health.ts';
import type {
  NativeWorkout as Workout,
  PigeonAuthorizationStatus,
} from '#models/devices/nativeHealth.ts';
import {
  NativeAuthorizationStatusResult,
  NativeBodyMeasurement,
  NativeBodyMeasurementRecord,
  NativeDataTypeRequest,
  NativeHealthConnectPermission,
  NativeRequestStatusResult,
  NativeWorkout,
} from '#models/devices/nativeHealth.ts';
import { list } from '#models/kernel/collections.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { fromDate, toDate } from '#models/kernel/dateTime.ts';
import { hostChannel, unavailable } from './channel.ts';
import { timeZoneOffset } from './timeZone.ts';

const channel = hostChannel('com.wexal.mobile/health_store');
const apple = hostChannel('com.wexal.mobile/apple_health');

/** True if the phone has a health store. Browsers have none. */
export const isHealthStoreAvailable = async (): Promise<boolean> =>
  (await channel.call('isAvailable')) === true;

/** Returns the permissions to read and write data in the phone's health store. */
export async function grantedHealthPermissions(): Promise<readonly HealthConnectPermission[]> {
  if (!(await isHealthStoreAvailable())) return [];
  const granted = await channel.call('fetchGrantedPermissions');
  if (!Array.isArray(granted)) return [];
  return list(NativeHealthConnectPermission).read(granted.filter((one) => one !== null));
}

export const requestHealthPermissions = (permissions: readonly HealthConnectPermission[]) =>
  channel.call('requestPermissions', [list(NativeHealthConnectPermission).write(permissions)]);
export const revokeHealthPermissions = () => channel.call('revokePermissions');

export const openHealthConnect = () => channel.call('openHealthConnect');
/** Opens the health store's settings for this app. */
export const openHealthConnectManageData = () => channel.call('openHealthConnectManageData');
export const requestHealthConnectInstall = () => channel.call('requestInstall');

/** Saves a workout in the health store. Replaces an earlier version of the same workout. */
export const saveHealthWorkout = (workout: Workout) =>
  channel.call('saveWorkout', [NativeWorkout.write(workout)]);

/** Deletes a workout from the health store. Returns false if there is no store. */
export const deleteHealthWorkout = async (workoutActivityId: string): Promise<boolean> =>
  (await channel.call('deleteWorkout', [workoutActivityId])) !== unavailable;

/** Returns the permission to save workouts in the health store. Undefined if there is no store. */
export async function workoutAuthorization(): Promise<PigeonAuthorizationStatus | undefined> {
  const request = NativeDataTypeRequest.write(NativeDataTypeRequest.make({ dataType: 'workout' }));
  const result = await channel.call('checkAuthorizationStatus', [request]);
  return result === unavailable ? undefined : NativeAuthorizationStatusResult.read(result).status;
}

/** A height in inches, or a weight in pounds. */
export interface HealthMeasurement {
  readonly value?: number | undefined;
  readonly date?: DateTime | undefined;
  /** The error message if the health store can't be read. */
  readonly error?: string | undefined;
}

/** Returns the latest measurement in the health store. Undefined if there is none. */
export async function fetchMeasurement(
  kind: 'Height' | 'Weight',
): Promise<HealthMeasurement | undefined> {
  const result = await channel.call(`fetch${kind}`);
  if (result === unavailable || result === null || result === undefined) return undefined;
  const { value, timeMillis, error } = NativeBodyMeasurement.read(result);
  return {
    value,
    date: timeMillis === undefined ? undefined : fromDate(new Date(timeMillis)),
    error,
  };
}

export async function saveMeasurement(
  kind: 'Height' | 'Weight',
  value: number,
  measuredAt: DateTime,
): Promise<void> {
  const record = NativeBodyMeasurementRecord.make({
    value,
    timeMillis: toDate(measuredAt).getTime(),
    timeZoneOffsetSeconds: timeZoneOffset(measuredAt),
  });
  await channel.call(`save${kind}`, [NativeBodyMeasurementRecord.write(record)]);
}

// The functions below are for iPhones. Their health store doesn't reveal the member's decisions,
// only whether the app should request access.

export async function shouldRequestHealthKit(): Promise<boolean> {
  const result = await apple.call('authorizationRequestStatus');
  if (result === unavailable) return false;
  return NativeRequestStatusResult.read(result).status === 'shouldRequest';
}

/** Requests access to the health store. Returns true if the app may write to it. */
export const requestHealthKitAuthorization = async (): Promise<boolean> =>
  (await apple.call('requestAuthorization')) === true;

export const isHealthKitConnected = async (): Promise<boolean> =>
  (await apple.call('isConnected')) === true;

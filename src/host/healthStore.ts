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

/** A browser has no such store. */
export const isHealthStoreAvailable = async (): Promise<boolean> =>
  (await channel.call('isAvailable')) === true;

/** What the phone's health store lets the app read and write. */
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
/** Where the member decides what this app may do there. */
export const openHealthConnectManageData = () => channel.call('openHealthConnectManageData');
export const requestHealthConnectInstall = () => channel.call('requestInstall');

/** Puts a workout into the store, in place of an earlier form of it. */
export const saveHealthWorkout = (workout: Workout) =>
  channel.call('saveWorkout', [NativeWorkout.write(workout)]);

/** Takes a workout out of the store again. False if there is no store. */
export const deleteHealthWorkout = async (workoutActivityId: string): Promise<boolean> =>
  (await channel.call('deleteWorkout', [workoutActivityId])) !== unavailable;

/** Whether the store takes workouts. */
export async function workoutAuthorization(): Promise<PigeonAuthorizationStatus | undefined> {
  const request = NativeDataTypeRequest.write(NativeDataTypeRequest.make({ dataType: 'workout' }));
  const answer = await channel.call('checkAuthorizationStatus', [request]);
  return answer === unavailable ? undefined : NativeAuthorizationStatusResult.read(answer).status;
}

/** In inches or pounds. */
export interface HealthMeasurement {
  readonly value?: number | undefined;
  readonly date?: DateTime | undefined;
  /** Why the store could not be read. */
  readonly error?: string | undefined;
}

/** The latest one, if there is any. */
export async function fetchMeasurement(
  kind: 'Height' | 'Weight',
): Promise<HealthMeasurement | undefined> {
  const answer = await channel.call(`fetch${kind}`);
  if (answer === unavailable || answer === null || answer === undefined) return undefined;
  const { value, timeMillis, error } = NativeBodyMeasurement.read(answer);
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

// Only Apple's phones have these. Their store tells neither what it gives nor whether it has asked: only whether it should.

export async function shouldRequestHealthKit(): Promise<boolean> {
  const answer = await apple.call('authorizationRequestStatus');
  if (answer === unavailable) return false;
  return NativeRequestStatusResult.read(answer).status === 'shouldRequest';
}

/** Whether the member lets the app write there. */
export const requestHealthKitAuthorization = async (): Promise<boolean> =>
  (await apple.call('requestAuthorization')) === true;

export const isHealthKitConnected = async (): Promise<boolean> =>
  (await apple.call('isConnected')) === true;

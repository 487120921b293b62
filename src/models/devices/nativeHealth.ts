/*
 * Defines the messages that cross the channel to the native shell: authorization states, body
 * measurements, heart rate samples and workouts. Enums are encoded by their place in a list
 * instead of by name, so both sides must list the members in the same order. Instants travel as
 * integers in milliseconds, where health.ts uses dateTime or text. Heart rate samples are nested
 * in the workout messages, so their codec is declared first.
 */
import { atPosition, channelRecord } from '../kernel/channel.ts';
import type { ValueOf } from '../kernel/codecs.ts';
import { bool, integer, nullable, real, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional } from '../kernel/record.ts';
import { HealthConnectAccessType, HealthConnectRecord } from './health.ts';

// Messages between the app and the native shell about the phone's health store.

export const PigeonAuthorizationRequestStatus = atPosition('PigeonAuthorizationRequestStatus', [
  'unknown',
  'shouldRequest',
  'unnecessary',
]);
export type PigeonAuthorizationRequestStatus = ValueOf<typeof PigeonAuthorizationRequestStatus>;

/**
 * The order is that of HealthKit's own authorization status. HealthKit reports only the permission
 * to write in this way, so 'sharingDenied' doesn't tell whether the app may read.
 */
export const PigeonAuthorizationStatus = atPosition('PigeonAuthorizationStatus', [
  'notDetermined',
  'sharingDenied',
  'sharingAuthorized',
]);
export type PigeonAuthorizationStatus = ValueOf<typeof PigeonAuthorizationStatus>;

/**
 * Add new members at the end. One inserted before 'height' would move 'height' from second to
 * third and change the meaning of existing messages.
 */
export const PigeonHealthKitDataType = atPosition('PigeonHealthKitDataType', [
  'weight',
  'height',
  'workout',
]);
export type PigeonHealthKitDataType = ValueOf<typeof PigeonHealthKitDataType>;

/**
 * An undefined status means that the message has none, which differs from 'notDetermined', an
 * answer in itself.
 */
const nativeAuthorizationStatusResultFields = {
  status: optional(PigeonAuthorizationStatus),
};
export interface NativeAuthorizationStatusResult extends Shape<
  typeof nativeAuthorizationStatusResultFields
> {}
export const NativeAuthorizationStatusResult = channelRecord<NativeAuthorizationStatusResult>(
  'NativeAuthorizationStatusResult',
  nativeAuthorizationStatusResultFields,
);

/**
 * All fields are optional, so a message can hold an error alone, a value alone or nothing.
 */
const nativeBodyMeasurementFields = {
  value: optional(integer),
  timeMillis: optional(integer),
  error: optional(text),
};
export interface NativeBodyMeasurement extends Shape<typeof nativeBodyMeasurementFields> {}
export const NativeBodyMeasurement = channelRecord<NativeBodyMeasurement>(
  'NativeBodyMeasurement',
  nativeBodyMeasurementFields,
);

/**
 * Unlike NativeBodyMeasurement, this one has no gaps: value, time and offset must all be known.
 * The offset is in seconds, while JavaScript's getTimezoneOffset returns minutes, so that result
 * can't be used unchanged.
 */
const nativeBodyMeasurementRecordFields = {
  value: integer,
  timeMillis: integer,
  timeZoneOffsetSeconds: integer,
};
export interface NativeBodyMeasurementRecord extends Shape<
  typeof nativeBodyMeasurementRecordFields
> {}
export const NativeBodyMeasurementRecord = channelRecord<NativeBodyMeasurementRecord>(
  'NativeBodyMeasurementRecord',
  nativeBodyMeasurementRecordFields,
);

const nativeDataTypeRequestFields = {
  dataType: optional(PigeonHealthKitDataType),
};
export interface NativeDataTypeRequest extends Shape<typeof nativeDataTypeRequestFields> {}
export const NativeDataTypeRequest = channelRecord<NativeDataTypeRequest>(
  'NativeDataTypeRequest',
  nativeDataTypeRequestFields,
);

/**
 * values supplies the members in the order of health.ts, so 'read' comes before 'write' and
 * 'exerciseSession' is first. Reordering those enums changes this message although nothing here
 * changes.
 */
const nativeHealthConnectPermissionFields = {
  accessType: atPosition('PigeonHealthConnectAccessType', HealthConnectAccessType.values),
  record: atPosition('PigeonHealthConnectRecord', HealthConnectRecord.values),
};
export interface NativeHealthConnectPermission extends Shape<
  typeof nativeHealthConnectPermissionFields
> {}
export const NativeHealthConnectPermission = channelRecord<NativeHealthConnectPermission>(
  'NativeHealthConnectPermission',
  nativeHealthConnectPermissionFields,
);

const nativeHeartRateSampleFields = {
  beatsPerMinute: integer,
  timeMillis: integer,
};
export interface NativeHeartRateSample extends Shape<typeof nativeHeartRateSampleFields> {}
export const NativeHeartRateSample = channelRecord<NativeHeartRateSample>(
  'NativeHeartRateSample',
  nativeHeartRateSampleFields,
);

const nativeRequestStatusResultFields = {
  status: optional(PigeonAuthorizationRequestStatus),
};
export interface NativeRequestStatusResult extends Shape<typeof nativeRequestStatusResultFields> {}
export const NativeRequestStatusResult = channelRecord<NativeRequestStatusResult>(
  'NativeRequestStatusResult',
  nativeRequestStatusResultFields,
);

const nativeTextResultFields = {
  value: optional(text),
};
export interface NativeTextResult extends Shape<typeof nativeTextResultFields> {}
export const NativeTextResult = channelRecord<NativeTextResult>(
  'NativeTextResult',
  nativeTextResultFields,
);

/**
 * Duration, start and end are separate fields, and nothing here derives one from another. Both
 * flags are required, so the sender must settle them, while calories, title and samples may be
 * left out.
 */
const nativeWorkoutFields = {
  workoutActivityId: text,
  totalDurationSeconds: integer,
  startTimeMillis: integer,
  endTimeMillis: integer,
  timeZoneOffsetSeconds: integer,
  isGuidedWorkout: bool,
  hasNoRepsOrVolume: bool,
  trainingType: optional(text),
  calories: optional(integer),
  heartRateSource: optional(text),
  title: optional(text),
  heartRateSamples: optional(list(NativeHeartRateSample)),
};
export interface NativeWorkout extends Shape<typeof nativeWorkoutFields> {}
export const NativeWorkout = channelRecord<NativeWorkout>('NativeWorkout', nativeWorkoutFields);

/**
 * No field is required, and unlike in NativeWorkout the items of heartRateSamples can be null, so
 * check each item before use. workoutType is plain text here, so an unknown type stays as it is
 * until HealthKitWorkoutType reads it.
 */
const nativeWorkoutSampleFields = {
  duration: optional(real),
  totalDuration: optional(real),
  workoutType: optional(text),
  distance: optional(real),
  totalEnergyBurned: optional(real),
  reservedNumber1: optional(real),
  reservedNumber2: optional(real),
  device: optional(text),
  startTimeMillis: optional(integer),
  source: optional(text),
  endTimeMillis: optional(integer),
  externalId: optional(text),
  heartRateSamples: optional(list(nullable(NativeHeartRateSample))),
};
export interface NativeWorkoutSample extends Shape<typeof nativeWorkoutSampleFields> {}
export const NativeWorkoutSample = channelRecord<NativeWorkoutSample>(
  'NativeWorkoutSample',
  nativeWorkoutSampleFields,
);

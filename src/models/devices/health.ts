import { list } from '../kernel/collections.ts';
import { bool, dateTime, integer, nullable, real, text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

export const HealthConnectAccessType = wireEnum(
  'HealthConnectAccessType',
  { read: 'read', write: 'write' },
  { reads: 'plain' },
);
export type HealthConnectAccessType = MemberOf<typeof HealthConnectAccessType>;

export const HealthConnectRecord = wireEnum(
  'HealthConnectRecord',
  {
    exerciseSession: 'exerciseSession',
    totalCaloriesBurned: 'totalCaloriesBurned',
    height: 'height',
    weight: 'weight',
    heartRate: 'heartRate',
  },
  { reads: 'plain' },
);
export type HealthConnectRecord = MemberOf<typeof HealthConnectRecord>;

export const HealthKitWorkoutType = wireEnum(
  'HealthKitWorkoutType',
  {
    barre: 'barre',
    crossTraining: 'crossTraining',
    boxing: 'boxing',
    mixedCardio: 'mixedCardio',
    cardioDance: 'cardioDance',
    highIntensityIntervalTraining: 'highIntensityIntervalTraining',
    kickboxing: 'kickboxing',
    americanFootball: 'americanFootball',
    archery: 'archery',
    australianFootball: 'australianFootball',
    badminton: 'badminton',
    baseball: 'baseball',
    basketball: 'basketball',
    bowling: 'bowling',
    climbing: 'climbing',
    cricket: 'cricket',
    curling: 'curling',
    cycling: 'cycling',
    dance: 'dance',
    danceInspiredTraining: 'danceInspiredTraining',
    elliptical: 'elliptical',
    equestrianSports: 'equestrianSports',
    fencing: 'fencing',
    fishing: 'fishing',
    functionalStrengthTraining: 'functionalStrengthTraining',
    golf: 'golf',
    gymnastics: 'gymnastics',
    handball: 'handball',
    hiking: 'hiking',
    hockey: 'hockey',
    hunting: 'hunting',
    lacrosse: 'lacrosse',
    martialArts: 'martialArts',
    mindAndBody: 'mindAndBody',
    mixedMetabolicCardioTraining: 'mixedMetabolicCardioTraining',
    paddleSports: 'paddleSports',
    play: 'play',
    preparationAndRecovery: 'preparationAndRecovery',
    racquetball: 'racquetball',
    rowing: 'rowing',
    rugby: 'rugby',
    running: 'running',
    sailing: 'sailing',
    skatingSports: 'skatingSports',
    snowSports: 'snowSports',
    soccer: 'soccer',
    softball: 'softball',
    squash: 'squash',
    stairClimbing: 'stairClimbing',
    surfingSports: 'surfingSports',
    swimming: 'swimming',
    tableTennis: 'tableTennis',
    tennis: 'tennis',
    trackAndField: 'trackAndField',
    traditionalStrengthTraining: 'traditionalStrengthTraining',
    volleyball: 'volleyball',
    walking: 'walking',
    waterFitness: 'waterFitness',
    waterPolo: 'waterPolo',
    waterSports: 'waterSports',
    wrestling: 'wrestling',
    yoga: 'yoga',
    coreTraining: 'coreTraining',
    crossCountrySkiing: 'crossCountrySkiing',
    downhillSkiing: 'downhillSkiing',
    flexibility: 'flexibility',
    jumpRope: 'jumpRope',
    pilates: 'pilates',
    snowboarding: 'snowboarding',
    stairs: 'stairs',
    stepTraining: 'stepTraining',
    wheelchairWalkPace: 'wheelchairWalkPace',
    wheelchairRunPace: 'wheelchairRunPace',
    taiChi: 'taiChi',
    handCycling: 'handCycling',
    discSports: 'discSports',
    fitnessGaming: 'fitnessGaming',
    socialDance: 'socialDance',
    pickleball: 'pickleball',
    cooldown: 'cooldown',
    other: 'other',
  },
  { fallback: 'other', reads: 'plain' },
);
export type HealthKitWorkoutType = MemberOf<typeof HealthKitWorkoutType>;

export const PigeonAuthorizationRequestStatus = wireEnum('PigeonAuthorizationRequestStatus', {
  unknown: 'unknown',
  shouldRequest: 'shouldRequest',
  unnecessary: 'unnecessary',
});
export type PigeonAuthorizationRequestStatus = MemberOf<typeof PigeonAuthorizationRequestStatus>;

export const PigeonAuthorizationStatus = wireEnum('PigeonAuthorizationStatus', {
  notDetermined: 'notDetermined',
  sharingDenied: 'sharingDenied',
  sharingAuthorized: 'sharingAuthorized',
});
export type PigeonAuthorizationStatus = MemberOf<typeof PigeonAuthorizationStatus>;

export const PigeonHealthConnectAccessType = wireEnum('PigeonHealthConnectAccessType', {
  read: 'read',
  write: 'write',
});
export type PigeonHealthConnectAccessType = MemberOf<typeof PigeonHealthConnectAccessType>;

export const PigeonHealthConnectRecord = wireEnum('PigeonHealthConnectRecord', {
  exerciseSession: 'exerciseSession',
  totalCaloriesBurned: 'totalCaloriesBurned',
  height: 'height',
  weight: 'weight',
  heartRate: 'heartRate',
});
export type PigeonHealthConnectRecord = MemberOf<typeof PigeonHealthConnectRecord>;

export const PigeonHealthKitDataType = wireEnum('PigeonHealthKitDataType', {
  weight: 'weight',
  height: 'height',
  workout: 'workout',
});
export type PigeonHealthKitDataType = MemberOf<typeof PigeonHealthKitDataType>;

const healthConnectPermissionFields = {
  accessType: HealthConnectAccessType,
  record: HealthConnectRecord,
};
export interface HealthConnectPermission extends Shape<typeof healthConnectPermissionFields> {}
export const HealthConnectPermission = record<HealthConnectPermission>(
  'HealthConnectPermission',
  healthConnectPermissionFields,
);

const healthKitExternalWorkoutFields = {
  id: optional(text),
  externalId: optional(text),
  userId: optional(text),
  totalDuration: real,
  activeDuration: optional(real),
  workoutType: HealthKitWorkoutType,
  distance: optional(real),
  device: optional(text),
  beginTime: optional(text),
  endTime: optional(text),
  averageHeartRate: optional(real),
  activeCalories: optional(real),
  totalCalories: optional(real),
  source: optional(text),
  deviceId: optional(text),
  timezone: optional(text),
};
export interface HealthKitExternalWorkout extends Shape<typeof healthKitExternalWorkoutFields> {}
export const HealthKitExternalWorkout = record<HealthKitExternalWorkout>(
  'HealthKitExternalWorkout',
  healthKitExternalWorkoutFields,
);

const healthKitHeightFields = {
  height: optional(integer),
  date: optional(dateTime),
  error: optional(text),
};
export interface HealthKitHeight extends Shape<typeof healthKitHeightFields> {}
export const HealthKitHeight = record<HealthKitHeight>('HealthKitHeight', healthKitHeightFields);

const healthKitWeightFields = {
  weight: optional(integer),
  date: optional(dateTime),
  error: optional(text),
};
export interface HealthKitWeight extends Shape<typeof healthKitWeightFields> {}
export const HealthKitWeight = record<HealthKitWeight>('HealthKitWeight', healthKitWeightFields);

const nativeAuthorizationStatusResultFields = {
  status: optional(PigeonAuthorizationStatus),
};
export interface NativeAuthorizationStatusResult extends Shape<
  typeof nativeAuthorizationStatusResultFields
> {}
export const NativeAuthorizationStatusResult = record<NativeAuthorizationStatusResult>(
  'NativeAuthorizationStatusResult',
  nativeAuthorizationStatusResultFields,
);

const nativeBodyMeasurementFields = {
  value: optional(integer),
  timeMillis: optional(integer),
  error: optional(text),
};
export interface NativeBodyMeasurement extends Shape<typeof nativeBodyMeasurementFields> {}
export const NativeBodyMeasurement = record<NativeBodyMeasurement>(
  'NativeBodyMeasurement',
  nativeBodyMeasurementFields,
);

const nativeBodyMeasurementRecordFields = {
  value: integer,
  timeMillis: integer,
  timeZoneOffsetSeconds: integer,
};
export interface NativeBodyMeasurementRecord extends Shape<
  typeof nativeBodyMeasurementRecordFields
> {}
export const NativeBodyMeasurementRecord = record<NativeBodyMeasurementRecord>(
  'NativeBodyMeasurementRecord',
  nativeBodyMeasurementRecordFields,
);

const nativeDataTypeRequestFields = {
  dataType: optional(PigeonHealthKitDataType),
};
export interface NativeDataTypeRequest extends Shape<typeof nativeDataTypeRequestFields> {}
export const NativeDataTypeRequest = record<NativeDataTypeRequest>(
  'NativeDataTypeRequest',
  nativeDataTypeRequestFields,
);

const nativeHealthConnectPermissionFields = {
  accessType: PigeonHealthConnectAccessType,
  record: PigeonHealthConnectRecord,
};
export interface NativeHealthConnectPermission extends Shape<
  typeof nativeHealthConnectPermissionFields
> {}
export const NativeHealthConnectPermission = record<NativeHealthConnectPermission>(
  'NativeHealthConnectPermission',
  nativeHealthConnectPermissionFields,
);

const nativeHeartRateSampleFields = {
  beatsPerMinute: integer,
  timeMillis: integer,
};
export interface NativeHeartRateSample extends Shape<typeof nativeHeartRateSampleFields> {}
export const NativeHeartRateSample = record<NativeHeartRateSample>(
  'NativeHeartRateSample',
  nativeHeartRateSampleFields,
);

const nativeRequestStatusResultFields = {
  status: optional(PigeonAuthorizationRequestStatus),
};
export interface NativeRequestStatusResult extends Shape<typeof nativeRequestStatusResultFields> {}
export const NativeRequestStatusResult = record<NativeRequestStatusResult>(
  'NativeRequestStatusResult',
  nativeRequestStatusResultFields,
);

const nativeTextResultFields = {
  value: optional(text),
};
export interface NativeTextResult extends Shape<typeof nativeTextResultFields> {}
export const NativeTextResult = record<NativeTextResult>(
  'NativeTextResult',
  nativeTextResultFields,
);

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
export const NativeWorkout = record<NativeWorkout>('NativeWorkout', nativeWorkoutFields);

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
export const NativeWorkoutSample = record<NativeWorkoutSample>(
  'NativeWorkoutSample',
  nativeWorkoutSampleFields,
);

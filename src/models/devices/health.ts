/*
 * Defines the data about the phone's health stores: permissions, external workouts, height, weight
 * and the state of the app's own export. The codecs here use named values, while nativeHealth.ts
 * describes similar data for the channel to the native shell and borrows two of these enums.
 * Height and weight carry an error field beside the value, so a record that reads without trouble
 * may still hold no measurement.
 */
import { dateTime, integer, real, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

/**
 * nativeHealth.ts encodes these members by their place in this list, so the order matters as well
 * as the strings. Swapping the two would make the native shell take 'read' for 'write'.
 */
export const HealthConnectAccessType = wireEnum('HealthConnectAccessType', {
  read: 'read',
  write: 'write',
});
export type HealthConnectAccessType = MemberOf<typeof HealthConnectAccessType>;

/**
 * The order matters here too, for the same reason. A new member placed before 'height' would move
 * 'height' from third to fourth, and the native shell would have to change with it.
 */
export const HealthConnectRecord = wireEnum('HealthConnectRecord', {
  exerciseSession: 'exerciseSession',
  totalCaloriesBurned: 'totalCaloriesBurned',
  height: 'height',
  weight: 'weight',
  heartRate: 'heartRate',
});
export type HealthConnectRecord = MemberOf<typeof HealthConnectRecord>;

/**
 * Names and strings are identical, so a known value looks the same in JSON and in the program.
 * 'other' is also a string of its own here, so an unknown type can't be told from one that was
 * sent as 'other'.
 */
const healthKitWorkoutType = wireEnum(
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
  { fallback: 'other' },
);
/** Reads unknown strings as `other`, and throws for all other types. */
export const HealthKitWorkoutType: typeof healthKitWorkoutType = {
  ...healthKitWorkoutType,
  // text.read runs first, so that only strings reach the fallback: 'padel' becomes 'other', but 42
  // or null is refused before the lookup. Without this step, malformed data could pass for an
  // ordinary 'other' workout.
  read: (json) => healthKitWorkoutType.read(text.read(json)),
};
export type HealthKitWorkoutType = MemberOf<typeof HealthKitWorkoutType>;

/**
 * One permission is one pair of access and record type, so reading and writing weight takes two of
 * them.
 */
const healthConnectPermissionFields = {
  accessType: HealthConnectAccessType,
  record: HealthConnectRecord,
};
export interface HealthConnectPermission extends Shape<typeof healthConnectPermissionFields> {}
export const HealthConnectPermission = record<HealthConnectPermission>(
  'HealthConnectPermission',
  healthConnectPermissionFields,
);

/**
 * Only totalDuration and workoutType are required. beginTime and endTime are plain text, not
 * dateTime, so nothing here parses them, and code that needs an instant must do that itself.
 */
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

/**
 * Any of the three fields may be missing, even height and error together. Check height itself
 * rather than concluding from a missing error that there is a value.
 */
const healthKitHeightFields = {
  height: optional(integer),
  date: optional(dateTime),
  error: optional(text),
};
export interface HealthKitHeight extends Shape<typeof healthKitHeightFields> {}
export const HealthKitHeight = record<HealthKitHeight>('HealthKitHeight', healthKitHeightFields);

/**
 * Has the same three parts as HealthKitHeight, so the same check applies to weight.
 */
const healthKitWeightFields = {
  weight: optional(integer),
  date: optional(dateTime),
  error: optional(text),
};
export interface HealthKitWeight extends Shape<typeof healthKitWeightFields> {}
export const HealthKitWeight = record<HealthKitWeight>('HealthKitWeight', healthKitWeightFields);

const healthExportFields = {
  /** Start of the first exported workout. Earlier workouts are never exported. */
  since: dateTime,
  /** Ids of the workouts that were exported last. */
  written: list(text),
};
/** The member's workouts that the app has exported to the phone's health store. */
export interface HealthExport extends Shape<typeof healthExportFields> {}
/**
 * Both fields are required, so a state in which nothing has been exported yet still needs a start
 * time, with an empty list in written.
 */
export const HealthExport = record<HealthExport>('HealthExport', healthExportFields);

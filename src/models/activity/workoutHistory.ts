/*
 * Describes workout activities at several levels of detail: a long history entry, a short card,
 * and a summary that breaks the work down by movement. Each field table yields a type through
 * `Shape` and a record of the same name, so a field is added or changed in one place only. The
 * tables are evaluated as the module loads, so a record has to stand above the table that nests
 * it, as `BurnedCalories` does for `workoutHistoryFields`. Fields with similar names differ
 * between the tables in codec, key or optionality, so values can't be carried over from one to
 * another unchecked.
 */
import { MovementSet } from '../catalogue/movementSet.ts';
import { Level, LiveType, TargetArea } from '../catalogue/traits.ts';
import { WorkoutType } from '../catalogue/workout.ts';
import { bool, dateTime, integer, real, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record, withKey } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';
import { UserAchievement } from '../progress/achievements.ts';
import { MovementSummary } from '../progress/movementStatistics.ts';
import { HeartRates } from './heartRate.ts';
import { WorkoutActivityType } from './workoutActivityType.ts';

/**
 * The left side holds the names used in code, the right side the strings of the wire format.
 * `fallback` takes a name from the left side, so it has to change along with that member.
 */
export const CaloriesAlgorithm = wireEnum(
  'CaloriesAlgorithm',
  { none: '', appleWatch: 'AppleWatch', wexal: 'Wexal' },
  { fallback: 'none' },
);
/**
 * Shares its name with the constant above, so one import serves both as the type of a value and as
 * the codec in a field table.
 */
export type CaloriesAlgorithm = MemberOf<typeof CaloriesAlgorithm>;

/**
 * The amount is tied to the algorithm that produced it. A history entry holds a list of these
 * pairs, so it has room for the results of several algorithms, and a reader has to choose one
 * rather than add them up.
 */
const burnedCaloriesFields = {
  algorithm: CaloriesAlgorithm,
  caloriesBurned: real,
};
export interface BurnedCalories extends Shape<typeof burnedCaloriesFields> {}
export const BurnedCalories = record<BurnedCalories>('BurnedCalories', burnedCaloriesFields);

/**
 * Three properties are read from keys with other names: `utcTimestamp` from `timestamp`, `assetId`
 * from `assetID` and `totalDuration` from `duration`. `localTimestamp` stays plain text here, so
 * it can't be compared with `utcTimestamp` as a date. `targetArea` is required, unlike in the
 * other tables of this module.
 */
const workoutHistoryFields = {
  id: text,
  programName: optional(text),
  name: optional(text),
  description: optional(text),
  workoutId: text,
  isInProgram: bool,
  activityType: optional(WorkoutActivityType),
  source: optional(text),
  externalWorkoutType: optional(text),
  isGuidedWorkout: bool,
  utcTimestamp: withKey('timestamp', dateTime),
  /** The start in local time. Use `historyDisplayTime` to show it. */
  localTimestamp: optional(text),
  endTime: optional(dateTime),
  liveScheduledAt: optional(dateTime),
  imageUrl: optional(text),
  coachName: optional(text),
  assetId: withKey('assetID', optional(text)),
  targetArea: TargetArea,
  level: optional(Level),
  groupIds: optional(list(text)),
  /** Duration in seconds. */
  totalDuration: withKey('duration', integer),
  timeUnderTension: optional(integer),
  repGoalPercentage: optional(real),
  totalReps: optional(integer),
  movementNames: optional(list(text)),
  programWeeks: optional(integer),
  programWorkoutsPerWeek: optional(integer),
  movementSets: optional(list(MovementSummary)),
  /** Week of the program, from 1, like `programDay`. */
  programWeek: optional(integer),
  programDay: optional(integer),
  programId: optional(text),
  totalVolume: optional(real),
  totalWork: optional(integer),
  workoutType: optional(WorkoutType),
  completed: optional(bool),
  workoutAdjustmentIds: optional(list(text)),
  workoutHeartRate: optional(HeartRates),
  studioLiveId: optional(text),
  liveSessionId: optional(text),
  liveType: optional(LiveType),
  calories: optional(list(BurnedCalories)),
  programWorkoutId: optional(text),
  programEnrollmentId: optional(text),
  userId: optional(text),
  trainingTypeIds: optional(list(text)),
  deviceId: optional(text),
  achievements: optional(list(UserAchievement)),
  workoutNumber: optional(integer),
};
export interface WorkoutHistory extends Shape<typeof workoutHistoryFields> {}
export const WorkoutHistory = record<WorkoutHistory>('WorkoutHistory', workoutHistoryFields);

/**
 * All fields are optional, even the id, which comes from the key `activityId`. Code that opens an
 * activity from its card has to handle a card without one. The start is called `beginTime` here,
 * and `totalDuration` uses its own name as the key, not `duration` as in the history entry.
 */
const workoutActivityCardFields = {
  id: withKey('activityId', optional(text)),
  workoutTitle: optional(text),
  workoutId: optional(text),
  programName: optional(text),
  coachName: optional(text),
  level: optional(Level),
  targetArea: optional(TargetArea),
  isActiveRecovery: optional(bool),
  assetId: optional(text),
  workoutNumber: optional(integer),
  beginTime: optional(dateTime),
  totalDuration: optional(integer),
  totalVolume: optional(integer),
  totalWork: optional(integer),
  percentCompleted: optional(integer),
  studioLiveId: optional(text),
  liveType: optional(LiveType),
  achievements: optional(list(UserAchievement)),
  activityType: optional(WorkoutActivityType),
  source: optional(text),
  externalWorkoutType: optional(text),
  workoutType: optional(WorkoutType),
};
export interface WorkoutActivityCard extends Shape<typeof workoutActivityCardFields> {}
export const WorkoutActivityCard = record<WorkoutActivityCard>(
  'WorkoutActivityCard',
  workoutActivityCardFields,
);

/**
 * The volume on the machine is kept beside the total volume, and both are required. `totalWork`
 * and the individual `sets` may be absent, so the totals can't always be recomputed from the sets.
 */
const workoutActivityMovementSetFields = {
  movementName: text,
  movementId: text,
  description: optional(text),
  totalVolume: integer,
  totalWork: optional(integer),
  totalOnMachineVolume: integer,
  offMachine: bool,
  blockNumber: integer,
  sets: optional(list(MovementSet)),
};
export interface WorkoutActivityMovementSet extends Shape<
  typeof workoutActivityMovementSetFields
> {}
export const WorkoutActivityMovementSet = record<WorkoutActivityMovementSet>(
  'WorkoutActivityMovementSet',
  workoutActivityMovementSetFields,
);

/**
 * Both timestamps and the end are required dates here, whereas the history entry has an optional
 * text for the local start and an optional end. `movementSets` holds `WorkoutActivityMovementSet`
 * records, not the `MovementSummary` records found under the same name in the history entry.
 * `repGoalPercentage` and `totalVolume` are integers here but reals there.
 */
const workoutActivityMovementSummaryFields = {
  id: text,
  programName: optional(text),
  name: optional(text),
  workoutId: text,
  isInProgram: bool,
  programWeek: optional(integer),
  programDay: optional(integer),
  programWeeks: optional(integer),
  programWorkoutsPerWeek: optional(integer),
  workoutNumber: optional(integer),
  isGuidedWorkout: bool,
  isBaselineWorkout: bool,
  timestamp: dateTime,
  localTimestamp: dateTime,
  endTime: dateTime,
  assetId: optional(text),
  targetArea: optional(TargetArea),
  duration: optional(integer),
  timeUnderTension: optional(integer),
  movementSets: optional(list(WorkoutActivityMovementSet)),
  repGoalPercentage: optional(integer),
  totalReps: optional(integer),
  totalVolume: optional(integer),
  totalWork: optional(integer),
  groupIds: optional(list(text)),
  level: optional(Level),
  workoutType: optional(WorkoutType),
  completed: optional(bool),
};
export interface WorkoutActivityMovementSummary extends Shape<
  typeof workoutActivityMovementSummaryFields
> {}
export const WorkoutActivityMovementSummary = record<WorkoutActivityMovementSummary>(
  'WorkoutActivityMovementSummary',
  workoutActivityMovementSummaryFields,
);

/*
 * Describes a workout as the app records it, from its start to its completion, and the state
 * needed to resume it. A `WorkoutActivity` gathers a skeleton, the sets performed and, where
 * known, the completion, calories and heart rates. Each of these parts has its own `isUploaded`,
 * false by default, so their uploads can be tracked separately. `OngoingWorkoutState` is a
 * separate record that refers to the activity by its id.
 */
import { ContentCard } from '../catalogue/tile.ts';
import { bool, dateTime, duration, integer, real, text } from '../kernel/codecs.ts';
import { list, map } from '../kernel/collections.ts';
import { microseconds } from '../kernel/dateTime.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record, withDefault, withKey } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';
import { EndSetEvent } from '../player/playerWorkoutSet.ts';
import { HeartRateValue } from './heartRate.ts';
import { WorkoutSetActivity } from './setActivity.ts';
import { CaloriesAlgorithm } from './workoutHistory.ts';

/**
 * The values begin with a capital letter, unlike the keys. Code compares with the keys.
 */
export const DiscardReason = wireEnum('DiscardReason', {
  userChoice: 'UserChoice',
  notStarted: 'NotStarted',
  incompleteStudioWorkout: 'IncompleteStudioWorkout',
  noCompletedSets: 'NoCompletedSets',
  tooShort: 'TooShort',
  tooLateToResume: 'TooLateToResume',
});
export type DiscardReason = MemberOf<typeof DiscardReason>;

/**
 * Calories without an algorithm count as `wexal`, the one that `preferredCalories` prefers in a
 * history.
 */
const workoutActivityCaloriesFields = {
  algorithm: withDefault(CaloriesAlgorithm, 'wexal'),
  caloriesBurned: real,
  isUploaded: withDefault(bool, false),
};
export interface WorkoutActivityCalories extends Shape<typeof workoutActivityCaloriesFields> {}
export const WorkoutActivityCalories = record<WorkoutActivityCalories, 'algorithm' | 'isUploaded'>(
  'WorkoutActivityCalories',
  workoutActivityCaloriesFields,
);

/**
 * The durations are whole seconds that measure different things. With 100 seconds elapsed, 40 of
 * them rest, and sets of 20, 15 and 10, `totalDuration` is 60, `activeDuration` 45 and
 * `restDuration` 40. The 15 seconds between 60 and 45 are neither rest nor part of a set. Nothing
 * in the record ties `discardReason` to `discarded`.
 */
const workoutActivityCompleteFields = {
  workoutActivityId: withKey('id', text),
  discarded: withDefault(optional(bool), false),
  discardReason: optional(DiscardReason),
  endTime: dateTime,
  /** Duration in seconds, without rests. */
  totalDuration: integer,
  /** Sum of the durations of all sets, in seconds. */
  activeDuration: integer,
  restDuration: integer,
  totalMovements: integer,
  totalSets: integer,
  isUploaded: withDefault(bool, false),
};
export interface WorkoutActivityComplete extends Shape<typeof workoutActivityCompleteFields> {}
export const WorkoutActivityComplete = record<WorkoutActivityComplete, 'discarded' | 'isUploaded'>(
  'WorkoutActivityComplete',
  workoutActivityCompleteFields,
);

/**
 * The maximum, average and minimum are stored beside the samples and not derived from them here,
 * so code that changes `heartRates` has to set them too. Unlike in `HeartRates`, the source is
 * required.
 */
const workoutActivityHeartRateDataFields = {
  workoutActivityId: text,
  heartRates: list(HeartRateValue),
  maxHeartRate: integer,
  avgHeartRate: integer,
  minHeartRate: integer,
  heartRateSource: text,
  isUploaded: withDefault(bool, false),
};
export interface WorkoutActivityHeartRateData extends Shape<
  typeof workoutActivityHeartRateDataFields
> {}
export const WorkoutActivityHeartRateData = record<WorkoutActivityHeartRateData, 'isUploaded'>(
  'WorkoutActivityHeartRateData',
  workoutActivityHeartRateDataFields,
);

/**
 * Holds what is known when a workout begins, so it has no end time. The activity's id has the key
 * `id` here, as in `WorkoutActivityComplete`, but `workoutActivityId` in the heart rate data.
 */
const workoutActivitySkeletonFields = {
  workoutActivityId: withKey('id', text),
  userId: text,
  workoutId: text,
  /** The JSON value of a `WorkoutType`. */
  workoutType: text,
  programEnrollmentId: optional(text),
  beginTime: dateTime,
  contentCard: ContentCard,
  isUploaded: withDefault(bool, false),
  programId: optional(text),
};
export interface WorkoutActivitySkeleton extends Shape<typeof workoutActivitySkeletonFields> {}
export const WorkoutActivitySkeleton = record<WorkoutActivitySkeleton, 'isUploaded'>(
  'WorkoutActivitySkeleton',
  workoutActivitySkeletonFields,
);

/**
 * Just the skeleton and the list of sets are required, so an activity can be represented before it
 * is complete.
 */
const workoutActivityFields = {
  skeleton: WorkoutActivitySkeleton,
  workoutSetActivities: list(WorkoutSetActivity),
  complete: optional(WorkoutActivityComplete),
  calories: optional(WorkoutActivityCalories),
  heartRateData: optional(WorkoutActivityHeartRateData),
};
export interface WorkoutActivity extends Shape<typeof workoutActivityFields> {}
export const WorkoutActivity = record<WorkoutActivity>('WorkoutActivity', workoutActivityFields);

const workoutActivityDataFields = {
  id: text,
  workoutSetActivity: list(WorkoutSetActivity),
};
export interface WorkoutActivityData extends Shape<typeof workoutActivityDataFields> {}
export const WorkoutActivityData = record<WorkoutActivityData>(
  'WorkoutActivityData',
  workoutActivityDataFields,
);

/**
 * Sessions are kept apart so that the time between them isn't counted. Sessions of 20 and 15
 * minutes within an hour add up to 35 minutes, from which loading and rest are then subtracted.
 * The opening time is the key, so a session can be updated or left out by it.
 */
const ongoingWorkoutStateFields = {
  workoutActivityId: text,
  lastShownDateTime: dateTime,
  restDuration: duration,
  loadingDuration: withDefault(duration, microseconds(0)),
  /** The duration of each session, by the time at which the player was opened. */
  totalDurationBySession: map(dateTime, duration),
  /** Position in the video, in microseconds. */
  position: integer,
  /** The current set, as if it had ended at `lastShownDateTime`. */
  currentSet: optional(EndSetEvent),
};
export interface OngoingWorkoutState extends Shape<typeof ongoingWorkoutStateFields> {}
export const OngoingWorkoutState = record<OngoingWorkoutState, 'loadingDuration'>(
  'OngoingWorkoutState',
  ongoingWorkoutStateFields,
);

import { bool, dateTime, duration, integer, real, text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { initially, optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

export const PigeonProgressBarItemShape = wireEnum('PigeonProgressBarItemShape', {
  rounded: 'rounded',
  notRounded: 'notRounded',
  roundedLeft: 'roundedLeft',
  roundedRight: 'roundedRight',
});
export type PigeonProgressBarItemShape = MemberOf<typeof PigeonProgressBarItemShape>;

export const PigeonProgressBarItemType = wireEnum('PigeonProgressBarItemType', {
  completed: 'completed',
  current: 'current',
  future: 'future',
});
export type PigeonProgressBarItemType = MemberOf<typeof PigeonProgressBarItemType>;

export const PigeonWorkoutState = wireEnum('PigeonWorkoutState', {
  active: 'active',
  inactive: 'inactive',
});
export type PigeonWorkoutState = MemberOf<typeof PigeonWorkoutState>;

const mobileSummaryMessageFields = {
  duration: optional(integer),
  startTime: optional(integer),
  endTime: optional(integer),
  caloriesBurned: optional(real),
};
export interface MobileSummaryMessage extends Shape<typeof mobileSummaryMessageFields> {}
export const MobileSummaryMessage = record<MobileSummaryMessage>(
  'MobileSummaryMessage',
  mobileSummaryMessageFields,
);

const mobileWorkoutInfoFields = {
  startTime: dateTime,
  endTime: dateTime,
  duration: duration,
  caloriesBurned: optional(real),
};
export interface MobileWorkoutInfo extends Shape<typeof mobileWorkoutInfoFields> {}
export const MobileWorkoutInfo = record<MobileWorkoutInfo>(
  'MobileWorkoutInfo',
  mobileWorkoutInfoFields,
);

const watchProgressBarItemMessageFields = {
  id: optional(text),
  size: optional(real),
  type: optional(PigeonProgressBarItemType),
  shape: optional(PigeonProgressBarItemShape),
};
export interface WatchProgressBarItemMessage extends Shape<
  typeof watchProgressBarItemMessageFields
> {}
export const WatchProgressBarItemMessage = record<WatchProgressBarItemMessage>(
  'WatchProgressBarItemMessage',
  watchProgressBarItemMessageFields,
);

const watchStateFlagsMessageFields = {
  freeLift: optional(bool),
  paused: optional(bool),
  atLeastOneSetCompleted: optional(bool),
  lastWorkoutSaved: optional(bool),
  workoutHasNoMovements: optional(bool),
  weightControlHidden: optional(bool),
  liveWorkout: optional(bool),
  setInProgress: optional(bool),
};
export interface WatchStateFlagsMessage extends Shape<typeof watchStateFlagsMessageFields> {}
export const WatchStateFlagsMessage = record<WatchStateFlagsMessage>(
  'WatchStateFlagsMessage',
  watchStateFlagsMessageFields,
);

const watchStateMessageFields = {
  state: optional(PigeonWorkoutState),
  flags: optional(WatchStateFlagsMessage),
  pauseDuration: optional(integer),
};
export interface WatchStateMessage extends Shape<typeof watchStateMessageFields> {}
export const WatchStateMessage = record<WatchStateMessage>(
  'WatchStateMessage',
  watchStateMessageFields,
);

const watchStateReplyMessageFields = {
  state: optional(WatchStateMessage),
};
export interface WatchStateReplyMessage extends Shape<typeof watchStateReplyMessageFields> {}
export const WatchStateReplyMessage = record<WatchStateReplyMessage>(
  'WatchStateReplyMessage',
  watchStateReplyMessageFields,
);

const watchSummaryMessageFields = {
  maxHeartRate: optional(integer),
  avgHeartRate: optional(integer),
  minHeartRate: optional(integer),
  caloriesBurned: optional(real),
};
export interface WatchSummaryMessage extends Shape<typeof watchSummaryMessageFields> {}
export const WatchSummaryMessage = record<WatchSummaryMessage>(
  'WatchSummaryMessage',
  watchSummaryMessageFields,
);

const watchWorkoutInfoFields = {
  maxHeartRate: integer,
  avgHeartRate: integer,
  minHeartRate: integer,
  caloriesBurned: optional(real),
};
export interface WatchWorkoutInfo extends Shape<typeof watchWorkoutInfoFields> {}
export const WatchWorkoutInfo = record<WatchWorkoutInfo>(
  'WatchWorkoutInfo',
  watchWorkoutInfoFields,
);

const watchWorkoutProgressBarItemFields = {
  id: text,
  size: real,
  type: PigeonProgressBarItemType,
  shape: PigeonProgressBarItemShape,
};
export interface WatchWorkoutProgressBarItem extends Shape<
  typeof watchWorkoutProgressBarItemFields
> {}
export const WatchWorkoutProgressBarItem = record<WatchWorkoutProgressBarItem>(
  'WatchWorkoutProgressBarItem',
  watchWorkoutProgressBarItemFields,
);

const workoutWatchStateDataFlagsFields = {
  freeLift: initially(bool, false),
  paused: initially(bool, false),
  atLeastOneSetCompleted: initially(bool, false),
  lastWorkoutSaved: initially(bool, false),
  workoutHasNoMovements: initially(bool, false),
  weightControlHidden: initially(bool, true),
  liveWorkout: initially(bool, false),
  setInProgress: initially(bool, false),
};
export interface WorkoutWatchStateDataFlags extends Shape<
  typeof workoutWatchStateDataFlagsFields
> {}
export const WorkoutWatchStateDataFlags = record<
  WorkoutWatchStateDataFlags,
  | 'freeLift'
  | 'paused'
  | 'atLeastOneSetCompleted'
  | 'lastWorkoutSaved'
  | 'workoutHasNoMovements'
  | 'weightControlHidden'
  | 'liveWorkout'
  | 'setInProgress'
>('WorkoutWatchStateDataFlags', workoutWatchStateDataFlagsFields);

const workoutWatchWrappedStateDataFields = {
  state: PigeonWorkoutState,
  flags: WorkoutWatchStateDataFlags,
  pauseDuration: optional(integer),
};
export interface WorkoutWatchWrappedStateData extends Shape<
  typeof workoutWatchWrappedStateDataFields
> {}
export const WorkoutWatchWrappedStateData = record<WorkoutWatchWrappedStateData>(
  'WorkoutWatchWrappedStateData',
  workoutWatchWrappedStateDataFields,
);

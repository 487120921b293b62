/*
 * Defines the lists that carry workout state, progress-bar items and summaries between app and
 * watch. State is nested: a reply holds a state message, which in turn holds the flags, and each
 * level becomes a list inside a list. The inner codecs are declared first because the outer field
 * objects use them as soon as the module loads. Position alone identifies a value, so both sides
 * must agree on the order of the fields.
 */
import { atPosition, channelRecord } from '../kernel/channel.ts';
import type { ValueOf } from '../kernel/codecs.ts';
import { bool, integer, real, text } from '../kernel/codecs.ts';
import type { Shape } from '../kernel/record.ts';
import { optional } from '../kernel/record.ts';

// Messages between the app and the native shell about the watch.

export const PigeonProgressBarItemShape = atPosition('PigeonProgressBarItemShape', [
  'rounded',
  'notRounded',
  'roundedLeft',
  'roundedRight',
]);
export type PigeonProgressBarItemShape = ValueOf<typeof PigeonProgressBarItemShape>;

/**
 * Sent as an index, so `current` travels as 1. An index above 2 is read as `future`.
 */
export const PigeonProgressBarItemType = atPosition('PigeonProgressBarItemType', [
  'completed',
  'current',
  'future',
]);
export type PigeonProgressBarItemType = ValueOf<typeof PigeonProgressBarItemType>;

export const PigeonWorkoutState = atPosition('PigeonWorkoutState', ['active', 'inactive']);
export type PigeonWorkoutState = ValueOf<typeof PigeonWorkoutState>;

/**
 * `integer` rejects fractions when reading but writes a number unchanged, so 1.5 in one of the
 * first three fields would fail in a reader with this codec. `caloriesBurned` may have a fraction.
 */
const mobileSummaryMessageFields = {
  duration: optional(integer),
  startTime: optional(integer),
  endTime: optional(integer),
  caloriesBurned: optional(real),
};
export interface MobileSummaryMessage extends Shape<typeof mobileSummaryMessageFields> {}
export const MobileSummaryMessage = channelRecord<MobileSummaryMessage>(
  'MobileSummaryMessage',
  mobileSummaryMessageFields,
);

/**
 * An item with id `a`, size 0.5, type `current` and shape `rounded` is written as `['a', 0.5, 1,
 * 0]`.
 */
const watchProgressBarItemMessageFields = {
  id: optional(text),
  size: optional(real),
  type: optional(PigeonProgressBarItemType),
  shape: optional(PigeonProgressBarItemShape),
};
export interface WatchProgressBarItemMessage extends Shape<
  typeof watchProgressBarItemMessageFields
> {}
export const WatchProgressBarItemMessage = channelRecord<WatchProgressBarItemMessage>(
  'WatchProgressBarItemMessage',
  watchProgressBarItemMessageFields,
);

/**
 * An unset flag is sent as null, while false stays false, so the receiver can tell the two apart.
 * Inserting a flag in the middle would shift the meaning of those after it.
 */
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
export const WatchStateFlagsMessage = channelRecord<WatchStateFlagsMessage>(
  'WatchStateFlagsMessage',
  watchStateFlagsMessageFields,
);

const watchStateMessageFields = {
  state: optional(PigeonWorkoutState),
  flags: optional(WatchStateFlagsMessage),
  pauseDuration: optional(integer),
};
export interface WatchStateMessage extends Shape<typeof watchStateMessageFields> {}
export const WatchStateMessage = channelRecord<WatchStateMessage>(
  'WatchStateMessage',
  watchStateMessageFields,
);

/**
 * Wraps the whole state in a list with one element: a reply whose state has only `state: 'active'`
 * is written as `[[0, null, null]]`.
 */
const watchStateReplyMessageFields = {
  state: optional(WatchStateMessage),
};
export interface WatchStateReplyMessage extends Shape<typeof watchStateReplyMessageFields> {}
export const WatchStateReplyMessage = channelRecord<WatchStateReplyMessage>(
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
export const WatchSummaryMessage = channelRecord<WatchSummaryMessage>(
  'WatchSummaryMessage',
  watchSummaryMessageFields,
);

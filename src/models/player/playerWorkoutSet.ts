/*
 * Describes one set of a workout for the player, and the events at its start and end. The field
 * tables feed both the types and the codecs, so a change to a table changes both. The end event
 * nests the codec of the set and can be read from JSON, whereas the start event is a plain type
 * without a codec.
 */
import { bool, dateTime, duration, integer, text } from '../kernel/codecs.ts';
import type { DateTime } from '../kernel/dateTime.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';

/**
 * In a tolerant read, an invalid optional field is skipped alone, but an invalid required one such
 * as `repetition` makes the whole set fail.
 */
const playerWorkoutSetFields = {
  id: text,
  workoutId: text,
  blockId: optional(text),
  blockStart: bool,
  sortOrder: optional(integer),
  movementId: text,
  prescribedReps: optional(integer),
  prescribedDuration: optional(integer),
  modelId: optional(text),
  repetition: integer,
  repetitionTotal: integer,
  blockNumber: integer,
  burnout: bool,
  spotter: bool,
  eccentric: bool,
  chains: bool,
  flex: bool,
  skipSetup: bool,
  skipDemo: bool,
  finalSet: bool,
  calibration: bool,
  practice: bool,
  progressive: optional(bool),
  warmUp: optional(bool),
  weightPercentage: optional(integer),
  setGroup: optional(integer),
  round: optional(integer),
  description: optional(text),
  originalMovementId: optional(text),
  focus: optional(text),
  movementSide: optional(text),
};
export interface PlayerWorkoutSet extends Shape<typeof playerWorkoutSetFields> {}
export const PlayerWorkoutSet = record<PlayerWorkoutSet>('WorkoutSet', playerWorkoutSetFields);

/** The start of a set in the phone's player. */
export interface BeginSetEvent {
  readonly time: DateTime;
  readonly workoutSet: PlayerWorkoutSet;
  /** The current side, 0 or 1, of a movement with two sides. */
  readonly side?: number | undefined;
}

/**
 * Includes `beginTime`, so the length of the set follows from this event alone.
 */
const endSetEventFields = {
  beginTime: dateTime,
  endTime: dateTime,
  workoutSet: PlayerWorkoutSet,
  side: optional(integer),
  /** Time during the set in which the member didn't exercise. */
  restDuration: duration,
};
export interface EndSetEvent extends Shape<typeof endSetEventFields> {}
export const EndSetEvent = record<EndSetEvent>('EndSetEvent', endSetEventFields);

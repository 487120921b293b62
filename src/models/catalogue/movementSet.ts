/*
 * Declares two views of a set: `WorkoutSet` holds what a workout prescribes, and `MovementSet`
 * holds the repetitions, weights, times and records of a set. A `MovementSet` can contain further
 * sets of its own type for the left and right sides, which makes it the one recursive record here.
 * Its enums are declared before the tables, because the tables use them while the module loads.
 */
import { TriggeredFeedback } from '../activity/formFeedback.ts';
import type { Codec } from '../kernel/codecs.ts';
import { bool, dateTime, integer, lazy, real, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';
import { SpotterMode } from './movement.ts';

export const SetFocus = wireEnum(
  'SetFocus',
  { none: '', power: 'Power', burn: 'Burn' },
  { fallback: 'none' },
);
export type SetFocus = MemberOf<typeof SetFocus>;

/**
 * Unlike the enums around it, this one and `PersonalRecordType` declare no fallback member, so a
 * new side has to be added here before it has a name in the code.
 */
export const MovementSide = wireEnum('MovementSide', {
  both: 'Both',
  left: 'Left',
  right: 'Right',
});
export type MovementSide = MemberOf<typeof MovementSide>;

/**
 * An enum value holds one mode at a time, whereas `WorkoutSet` has separate `eccentric` and
 * `chains` flags that can both be true.
 */
export const WeightMode = wireEnum(
  'WeightMode',
  { none: '', eccentric: 'eccentric', chains: 'chains', kelvra: 'kelvra' },
  { fallback: 'none' },
);
export type WeightMode = MemberOf<typeof WeightMode>;

export const Assistance = wireEnum(
  'Assistance',
  { none: '', spotter: 'spotter', burnout: 'burnout' },
  { fallback: 'none' },
);
export type Assistance = MemberOf<typeof Assistance>;

/**
 * The key `volume` stands for the JSON value `BlockVolume`, so compare with the member name in
 * code and not with the JSON string.
 */
export const PersonalRecordType = wireEnum('PersonalRecordType', {
  volume: 'BlockVolume',
  power: 'Power',
  strength: 'Strength',
  work: 'Work',
});
export type PersonalRecordType = MemberOf<typeof PersonalRecordType>;

/**
 * `MovementSet` doesn't exist yet when this table is built, so the two side fields reach it
 * through `lazy`, whose function isn't to run until later. A direct reference would throw a
 * ReferenceError at load. The written return type `Codec<MovementSet>` is needed too, because
 * inferring it would make the type depend on itself.
 */
const movementSetFields = {
  repetition: optional(integer),
  repCount: optional(integer),
  repGoal: optional(integer),
  weight: optional(real),
  duration: optional(integer),
  durationGoal: optional(integer),
  burnout: optional(bool),
  dropSet: optional(bool),
  resistanceLevel: optional(integer),
  suggestedWeightChange: optional(real),
  chainsWeight: optional(integer),
  eccWeight: optional(integer),
  spottedWeight: optional(integer),
  weightControlMode: optional(integer),
  spotterMode: optional(SpotterMode),
  flexWeight: optional(integer),
  prs: optional(list(PersonalRecordType)),
  triggeredFeedback: optional(list(TriggeredFeedback)),
  beginTime: optional(dateTime),
  endTime: optional(dateTime),
  oneRepMax: optional(real),
  maxConPower: optional(real),
  totalVolume: optional(real),
  totalWork: optional(real),
  warmUp: optional(bool),
  associatedSetActivityIds: optional(list(text)),
  leftSideMovementSet: optional(lazy('MovementSet', (): Codec<MovementSet> => MovementSet)),
  rightSideMovementSet: optional(lazy('MovementSet', (): Codec<MovementSet> => MovementSet)),
  offMachineModifiedWeight: optional(integer),
  offMachineModifiedRepCount: optional(integer),
};
export interface MovementSet extends Shape<typeof movementSetFields> {}
export const MovementSet = record<MovementSet>('MovementSet', movementSetFields);

/**
 * All fields are optional, even `movementId`. `workoutAccessories` replaces a missing one with an
 * empty string, and a set whose movement isn't in its map adds no accessories.
 */
const workoutSetFields = {
  id: optional(text),
  workoutId: optional(text),
  blockId: optional(text),
  blockStart: optional(bool),
  sortOrder: optional(integer),
  movementId: optional(text),
  prescribedReps: optional(integer),
  prescribedDuration: optional(integer),
  dropSet: optional(bool),
  prescribedResistanceLevel: optional(integer),
  modelId: optional(text),
  repetition: optional(integer),
  repetitionTotal: optional(integer),
  blockNumber: optional(integer),
  burnout: optional(bool),
  spotter: optional(bool),
  eccentric: optional(bool),
  chains: optional(bool),
  flex: optional(bool),
  skipSetup: optional(bool),
  skipDemo: optional(bool),
  finalSet: optional(bool),
  calibration: optional(bool),
  practice: optional(bool),
  progressive: optional(bool),
  warmUp: optional(bool),
  weightPercentage: optional(integer),
  setGroup: optional(integer),
  round: optional(integer),
  description: optional(text),
  originalMovementId: optional(text),
  focus: optional(SetFocus),
  movementSide: optional(MovementSide),
};
export interface WorkoutSet extends Shape<typeof workoutSetFields> {}
export const WorkoutSet = record<WorkoutSet>('WorkoutSet', workoutSetFields);

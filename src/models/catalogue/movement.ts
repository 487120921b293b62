/*
 * Declares exercises, how the trainer is set up for them, and whether a movement can be used with
 * its accessories. `Movement` embeds `OnMachineInfo`, and `CompatibilityStatus` embeds
 * `LockedReason`, so the inner codecs come first in the module. Helpers such as
 * `movementAccessories` read these records to work out resistance and equipment.
 */
import { bool, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record, withDefault, withKey } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';
import { Accessory, ArmAngle, MuscleGroup, TargetArea } from './traits.ts';

export const CompatibilityStatusType = wireEnum(
  'CompatibilityStatusType',
  {
    notSupported: 'notSupported',
    locked: 'locked',
    supported: 'supported',
    supportedDraftMove: 'supportedDraftMove',
    unknown: '',
  },
  { fallback: 'unknown' },
);
export type CompatibilityStatusType = MemberOf<typeof CompatibilityStatusType>;

export const LockedReasonType = wireEnum(
  'LockedReasonType',
  { accessoryNeeded: 'accessoryNeeded', other: '' },
  { fallback: 'other' },
);
export type LockedReasonType = MemberOf<typeof LockedReasonType>;

/**
 * With `none` as the fallback, an unknown resistance matches none of the `uses...Resistance`
 * helpers, which compare with the other three members.
 */
export const ResistanceType = wireEnum(
  'ResistanceType',
  { none: '', standard: 'Standard', zephyn: 'Zephyn', spring: 'Spring' },
  { fallback: 'none' },
);
export type ResistanceType = MemberOf<typeof ResistanceType>;

export const SpotterMode = wireEnum(
  'SpotterMode',
  { burnout: 'BURNOUT', spotter: 'SPOTTER', dropSet: 'DROPSET', off: 'OFF', other: 'other' },
  { fallback: 'other' },
);
export type SpotterMode = MemberOf<typeof SpotterMode>;

/**
 * The flags are negative and optional: a missing `burnoutDisabled` is undefined, which is falsy
 * just like false, so a truthiness test treats the feature as not disabled.
 */
const onMachineInfoFields = {
  accessory: optional(Accessory),
  armAngle: optional(ArmAngle),
  spotterDisabled: optional(bool),
  burnoutDisabled: optional(bool),
  dropSetsDisabled: optional(bool),
  chainsDisabled: optional(bool),
  eccentricDisabled: optional(bool),
  kelvraDisabled: optional(bool),
  resistanceType: optional(ResistanceType),
};
export interface OnMachineInfo extends Shape<typeof onMachineInfoFields> {}
export const OnMachineInfo = record<OnMachineInfo>('OnMachineInfo', onMachineInfoFields);

/**
 * Accessories come from two places, `onMachineInfo.accessory` and `offMachineAccessories`, which
 * `movementAccessories` merges: `bar` on the trainer with `bench` and `bar` off it gives `bar` and
 * `bench`. `bodyRegion` is read from a JSON key of another name, `bodyRegionDisplay`.
 */
const movementFields = {
  id: text,
  shortName: optional(text),
  name: text,
  onMachine: bool,
  countReps: bool,
  hideReps: withDefault(optional(bool), false),
  descriptionWhy: optional(text),
  descriptionHow: optional(text),
  bodyRegion: withKey('bodyRegionDisplay', optional(TargetArea)),
  muscleGroups: optional(list(MuscleGroup)),
  imageAssetId: optional(text),
  isAlternating: optional(bool),
  isTwoSided: optional(bool),
  isBilateral: optional(bool),
  onMachineInfo: optional(OnMachineInfo),
  offMachineAccessories: optional(list(Accessory)),
  family: optional(text),
  baseOfSupport: optional(text),
  familyDisplay: optional(text),
  isGeneric: withDefault(bool, false),
  hiddenInMovePicker: optional(bool),
};
export interface Movement extends Shape<typeof movementFields> {}
/**
 * The two names are the fields with defaults. They may be left out of `Movement.make`, as
 * `restMovement` does, and a new `withDefault` field has to be added to this union.
 */
export const Movement = record<Movement, 'hideReps' | 'isGeneric'>('Movement', movementFields);

const lockedReasonFields = {
  type: LockedReasonType,
  accessories: optional(list(Accessory)),
};
export interface LockedReason extends Shape<typeof lockedReasonFields> {}
export const LockedReason = record<LockedReason>('LockedReason', lockedReasonFields);

/**
 * The type doesn't tie `lockedReason` to the status `locked`, so code that handles a locked
 * movement still has to check for undefined.
 */
const compatibilityStatusFields = {
  status: CompatibilityStatusType,
  lockedReason: optional(LockedReason),
};
export interface CompatibilityStatus extends Shape<typeof compatibilityStatusFields> {}
export const CompatibilityStatus = record<CompatibilityStatus>(
  'CompatibilityStatus',
  compatibilityStatusFields,
);

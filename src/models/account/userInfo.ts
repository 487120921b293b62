/*
 * Describes a member's account and the fixed sets of values that it uses. The enums and
 * AccountDeletionRequest are fields of UserInfo, so they are defined before it. Of a member, only
 * the id is required. Code that reads anything else has to handle undefined, as bodyAndHealthOf
 * does when it turns an unknown height or weight into 0.
 */
import { UserGoal } from '../catalogue/goals.ts';
import { Level } from '../catalogue/traits.ts';
import { bool, dateTime, integer, real, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

/**
 * An answer of preferNotToSay is not the same as no answer, although it is written as an empty
 * string. For it, bodyAndHealthRequest sends gender as '', but for undefined it leaves the field
 * out. Test the name for presence, never the written string, which is falsy.
 */
export const Gender = wireEnum('Gender', {
  male: 'MALE',
  female: 'FEMALE',
  nonBinary: 'NON-BINARY',
  preferNotToSay: '',
});
export type Gender = MemberOf<typeof Gender>;

/**
 * The member none is a value of its own, and the field in UserInfo is optional as well. Code can
 * therefore meet both none and undefined, and a check for undefined alone misses the first.
 */
export const WexalStatus = wireEnum(
  'WexalStatus',
  { exploring: 'EXPLORING', purchased: 'PURCHASED', installed: 'INSTALLED', none: '' },
  { fallback: 'none' },
);
export type WexalStatus = MemberOf<typeof WexalStatus>;

export const AccountPurpose = wireEnum('AccountPurpose', {
  demo: 'Demo',
  guest: 'Guest',
  residential: 'Residential',
  healthcare: 'Healthcare',
  commercial: 'Commercial',
});
export type AccountPurpose = MemberOf<typeof AccountPurpose>;

/**
 * As with none in WexalStatus, unknown is a real value, so a defined primaryDeviceType doesn't
 * prove that the device is known.
 */
export const PrimaryDeviceType = wireEnum(
  'PrimaryDeviceType',
  { mk1: 'Mk1', mk2: 'Mk2', unknown: '' },
  { fallback: 'unknown' },
);
export type PrimaryDeviceType = MemberOf<typeof PrimaryDeviceType>;

const accountDeletionRequestFields = {
  caseId: text,
  caseNumber: text,
};
export interface AccountDeletionRequest extends Shape<typeof accountDeletionRequestFields> {}
export const AccountDeletionRequest = record<AccountDeletionRequest>(
  'AccountDeletionRequest',
  accountDeletionRequestFields,
);

/**
 * The date of birth is text, and it may carry a time: bodyAndHealthOf keeps its first 10
 * characters, so '1990-02-03T00:00:00Z' becomes '1990-02-03'. Weight and height can have fractions
 * here but lose them there, so 150.7 pounds are edited and sent as 150.
 */
const userInfoFields = {
  id: text,
  email: optional(text),
  auth0Id: optional(text),
  firstName: optional(text),
  lastName: optional(text),
  username: optional(text),
  location: optional(text),
  weightPounds: optional(real),
  heightInches: optional(real),
  goalId: optional(text),
  goals: optional(list(UserGoal)),
  createdAt: optional(dateTime),
  updatedAt: optional(dateTime),
  gender: optional(Gender),
  /** `yyyy-MM-dd` */
  dateOfBirth: optional(text),
  level: optional(Level),
  emailVerified: optional(bool),
  workoutsPerWeek: optional(integer),
  /** Shortest preferred duration of a workout, in seconds. */
  workoutDurationMin: optional(integer),
  /** Longest preferred duration of a workout, in seconds. */
  workoutDurationMax: optional(integer),
  wexalStatus: optional(WexalStatus),
  mobileWorkoutsEnabled: optional(bool),
  sharingCustomWorkoutsDisabled: optional(bool),
  /** Set while the member's request to delete the account is open. */
  accountDeletionRequest: optional(AccountDeletionRequest),
  updatedPreferencesAt: optional(dateTime),
  primaryDeviceType: optional(PrimaryDeviceType),
  purpose: optional(AccountPurpose),
};
export interface UserInfo extends Shape<typeof userInfoFields> {}
export const UserInfo = record<UserInfo>('UserInfo', userInfoFields);

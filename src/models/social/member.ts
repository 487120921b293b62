/*
 * Models members and their social settings: short and full profiles, the visibility of each part
 * of a profile, follower totals and reasons for a report. Enum values that the app doesn't know
 * fall back to a fixed member. Most of the records tolerate missing fields, which stay undefined
 * for the caller to handle.
 */
import { Gender } from '../account/userInfo.ts';
import { bool, dateTime, integer, longInteger, text } from '../kernel/codecs.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

/**
 * The spelling in JSON isn't uniform: `facebookPhoto` and `other` start with a small letter, the
 * rest with a capital. An unknown permission reads as "other".
 */
export const SocialPermission = wireEnum(
  'SocialPermission',
  {
    age: 'Age',
    gender: 'Gender',
    streak: 'Streak',
    workoutCalendar: 'WorkoutCalendar',
    strengthScore: 'StrengthScore',
    achievements: 'Achievements',
    leaderboard: 'Leaderboard',
    volume: 'Volume',
    workouts: 'Workouts',
    movements: 'Movements',
    programs: 'Programs',
    location: 'Location',
    publicProfile: 'PublicProfile',
    activity: 'Activity',
    fullName: 'FullName',
    facebookPhoto: 'facebookPhoto',
    other: 'other',
  },
  { fallback: 'other' },
);
export type SocialPermission = MemberOf<typeof SocialPermission>;

/**
 * An unknown status falls back to private, so a value that the app can't interpret doesn't count
 * as public.
 */
export const UserPermissionStatus = wireEnum(
  'UserPermissionStatus',
  { private: 'Private', public: 'Public' },
  { fallback: 'private' },
);
export type UserPermissionStatus = MemberOf<typeof UserPermissionStatus>;

/**
 * Facebook ids can exceed 32 bits, so `facebookId` uses the codec for long integers in each record
 * that has it.
 */
const userFields = {
  userId: text,
  username: text,
  following: bool,
  approved: optional(bool),
  facebookId: optional(longInteger),
  createdAt: optional(dateTime),
  updatedAt: optional(dateTime),
  firstName: optional(text),
  lastName: optional(text),
};
export interface User extends Shape<typeof userFields> {}
export const User = record<User>('User', userFields);

/**
 * `username` and `following` are optional here but required in `User`, so a profile can't be
 * passed as a user without filling them in.
 */
const profileFields = {
  userId: text,
  username: optional(text),
  dateOfBirth: optional(text),
  gender: optional(Gender),
  memberDate: optional(dateTime),
  firstWorkoutDate: optional(dateTime),
  totalWorkouts: optional(integer),
  totalVolume: optional(integer),
  totalWork: optional(integer),
  totalFollowers: optional(integer),
  totalFollowings: optional(integer),
  location: optional(text),
  facebookId: optional(longInteger),
  following: optional(bool),
  approved: optional(bool),
  firstName: optional(text),
  lastName: optional(text),
};
export interface Profile extends Shape<typeof profileFields> {}
export const Profile = record<Profile>('Profile', profileFields);

/**
 * Lists only the two names, so `User`, `Profile` and plain objects all fit.
 */
interface Named {
  readonly firstName?: string | undefined;
  readonly lastName?: string | undefined;
}

/** Returns the full name, or the part of it that is known. Undefined if both parts are. */
export function joinFirstAndLastName({ firstName, lastName }: Named): string | undefined {
  // Missing and empty names differ: two empty strings pass this check and give an empty string,
  // not undefined.
  if (firstName === undefined && lastName === undefined) return undefined;
  // The trim removes the space that a missing part leaves: undefined and "López" first give "
  // López", then "López".
  return `${firstName ?? ''} ${lastName ?? ''}`.trim();
}

/**
 * Each `SocialPermission` except `other` has a field of the same name here, so a new permission
 * belongs in both places. `memberDate` has a status but no counterpart in that enum. An absent
 * status stays undefined, since the fallback to private applies to unknown values.
 */
const permissionsFields = {
  userId: optional(text),
  memberDate: optional(UserPermissionStatus),
  location: optional(UserPermissionStatus),
  gender: optional(UserPermissionStatus),
  age: optional(UserPermissionStatus),
  streak: optional(UserPermissionStatus),
  workoutCalendar: optional(UserPermissionStatus),
  strengthScore: optional(UserPermissionStatus),
  achievements: optional(UserPermissionStatus),
  leaderboard: optional(UserPermissionStatus),
  volume: optional(UserPermissionStatus),
  workouts: optional(UserPermissionStatus),
  movements: optional(UserPermissionStatus),
  programs: optional(UserPermissionStatus),
  activity: optional(UserPermissionStatus),
  publicProfile: optional(UserPermissionStatus),
  fullName: optional(UserPermissionStatus),
  facebookPhoto: optional(UserPermissionStatus),
};
export interface Permissions extends Shape<typeof permissionsFields> {}
export const Permissions = record<Permissions>('Permissions', permissionsFields);

const socialSettingsFields = {
  userId: text,
  facebookId: optional(longInteger),
};
export interface SocialSettings extends Shape<typeof socialSettingsFields> {}
export const SocialSettings = record<SocialSettings>('SocialSettings', socialSettingsFields);

/**
 * An undefined total means that it is unknown, not that it is 0.
 */
const relationshipStatsFields = {
  totalFollowings: optional(integer),
  totalFollowers: optional(integer),
};
export interface RelationshipStats extends Shape<typeof relationshipStatsFields> {}
export const RelationshipStats = record<RelationshipStats>(
  'RelationshipStats',
  relationshipStatsFields,
);

/**
 * Any field can be missing, so code that shows a reason needs a substitute for an absent
 * `display`.
 */
const reportingReasonCategoryFields = {
  id: optional(text),
  name: optional(text),
  display: optional(text),
};
export interface ReportingReasonCategory extends Shape<typeof reportingReasonCategoryFields> {}
export const ReportingReasonCategory = record<ReportingReasonCategory>(
  'ReportingReasonCategory',
  reportingReasonCategoryFields,
);

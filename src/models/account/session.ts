import { list } from '../kernel/collections.ts';
import { bool, dateTime, integer, real, text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { initially, keyed, optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';
import { PrimaryDeviceType } from './settings.ts';
import { UserGoal } from '../catalogue/goals.ts';
import { Level } from '../catalogue/traits.ts';

export const Gender = wireEnum('Gender', {
  male: 'MALE',
  female: 'FEMALE',
  nonBinary: 'NON-BINARY',
  preferNotToSay: '',
});
export type Gender = MemberOf<typeof Gender>;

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

const accountDeletionRequestFields = {
  caseId: text,
  caseNumber: text,
};
export interface AccountDeletionRequest extends Shape<typeof accountDeletionRequestFields> {}
export const AccountDeletionRequest = record<AccountDeletionRequest>(
  'AccountDeletionRequest',
  accountDeletionRequestFields,
);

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
  dateOfBirth: optional(text),
  level: optional(Level),
  emailVerified: optional(bool),
  workoutsPerWeek: optional(integer),
  workoutDurationMin: optional(integer),
  workoutDurationMax: optional(integer),
  wexalStatus: optional(WexalStatus),
  mobileWorkoutsEnabled: optional(bool),
  sharingCustomWorkoutsDisabled: optional(bool),
  accountDeletionRequest: optional(AccountDeletionRequest),
  updatedPreferencesAt: optional(dateTime),
  primaryDeviceType: optional(PrimaryDeviceType),
  purpose: optional(AccountPurpose),
};
export interface UserInfo extends Shape<typeof userInfoFields> {}
export const UserInfo = record<UserInfo>('UserInfo', userInfoFields);

const secureStorageFields = {
  token: optional(text),
  deviceToken: optional(text),
  refreshToken: optional(text),
  auth0Domain: optional(text),
  userInfo: optional(UserInfo),
  launchDarklyUniqueId: initially(text, () => crypto.randomUUID()),
  oneSignalUniqueId: optional(text),
};
export interface SecureStorage extends Shape<typeof secureStorageFields> {}
export const SecureStorage = record<SecureStorage, 'launchDarklyUniqueId'>(
  'SecureStorage',
  secureStorageFields,
);

const signUpUserInfoFields = {
  firstName: initially(text, ''),
  lastName: initially(text, ''),
  username: initially(text, ''),
  password: initially(text, ''),
  email: initially(text, ''),
  agreedToTOS: initially(bool, false),
  acceptedPrivacyPolicy: optional(bool),
  agreedToTOSTimestamp: optional(dateTime),
  birthday: optional(dateTime),
  height: initially(integer, 65),
  weight: initially(integer, 100),
  level: initially(Level, 'none'),
  emailMarketingConsent: optional(bool),
};
export interface SignUpUserInfo extends Shape<typeof signUpUserInfoFields> {}
export const SignUpUserInfo = record<
  SignUpUserInfo,
  | 'firstName'
  | 'lastName'
  | 'username'
  | 'password'
  | 'email'
  | 'agreedToTOS'
  | 'height'
  | 'weight'
  | 'level'
>('SignUpUserInfo', signUpUserInfoFields);

const passwordDetailsFields = {
  passwordPolicyName: keyed('passwordPolicy', text),
  minLength: optional(integer),
};
export interface PasswordDetails extends Shape<typeof passwordDetailsFields> {}
export const PasswordDetails = record<PasswordDetails>('PasswordDetails', passwordDetailsFields);

/*
 * Describes the app's environment, its version data and its feature groups. One table of fields
 * serves twice: Shape derives the interface from it, and record gets it to build the constant of
 * the same name, so a field added to the table reaches both. UserFeatureGroup uses the
 * FeatureGroup constant inside its own table, so FeatureGroup has to be defined first.
 */
import { bool, dateTime, integer, text } from '../kernel/codecs.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record, withDefault } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

export const Environment = wireEnum('Environment', { dev: 'dev', qa: 'qa', prod: 'prod' });
export type Environment = MemberOf<typeof Environment>;

const appDetailsFields = {
  version: optional(text),
  buildNumber: optional(integer),
  connectedToAppleHealth: withDefault(bool, false),
  connectedToHealthApp: withDefault(bool, false),
  healthkitPermissionsGrantedDate: optional(dateTime),
  externalActivitiesLastAddedDate: optional(dateTime),
};
export interface AppDetails extends Shape<typeof appDetailsFields> {}
/**
 * The second type argument repeats the names of the fields that are declared with withDefault.
 * Keep the two in step when a default is added or removed.
 */
export const AppDetails = record<AppDetails, 'connectedToAppleHealth' | 'connectedToHealthApp'>(
  'AppDetails',
  appDetailsFields,
);

/**
 * Unlike AppDetails, where the version and the build number may be missing, this type requires
 * both. It has no constant of the same name, so it can't serve as a field in another table.
 */
export interface AppVersionInfo {
  readonly version: string;
  readonly buildNumber: number;
}

const minimumVersionFields = {
  major: integer,
  minor: integer,
  patch: integer,
};
export interface MinimumVersion extends Shape<typeof minimumVersionFields> {}
export const MinimumVersion = record<MinimumVersion>('MinimumVersion', minimumVersionFields);

const featureGroupFields = {
  id: text,
  name: text,
  description: text,
  updateChannelId: optional(text),
};
export interface FeatureGroup extends Shape<typeof featureGroupFields> {}
export const FeatureGroup = record<FeatureGroup>('FeatureGroup', featureGroupFields);

const userFeatureGroupFields = {
  userId: text,
  featureGroupId: text,
  featureGroup: FeatureGroup,
};
export interface UserFeatureGroup extends Shape<typeof userFeatureGroupFields> {}
export const UserFeatureGroup = record<UserFeatureGroup>(
  'UserFeatureGroup',
  userFeatureGroupFields,
);

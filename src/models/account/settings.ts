/*
 * Describes a member's settings: what they have seen or hidden in the app, when to remind them,
 * which notifications they want, and what their devices and connected services allow. The records
 * don't refer to each other. Many of their fields are optional, so a reader has to decide what a
 * missing value means before using it as a yes or no.
 */
import { Accessory } from '../catalogue/traits.ts';
import { bool, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record, withKey } from '../kernel/record.ts';

/**
 * Every flag is optional, so a value that was never stored can be told from a stored false. A
 * plain truth test suits all of them but joinProgramPromptEnabled, which needs a test for not
 * false, since a missing value means true there. Where withKey is used, the name on the left is
 * for code and the list holds the keys in the data. Keep the server's key in first place, even
 * where it looks unlike the field: for hasHiddenKestrune it is 'hasHiddenVelmora'.
 */
const userSettingsFields = {
  hasSeenLeaderboardIntroTile: optional(bool),
  hasSeenYearInReviewBanner: optional(bool),
  hasSeenWarmUpSetsModal: optional(bool),
  hasSeenPublicProfilePopUp: optional(bool),
  hasSharedPublicProfile: optional(bool),
  hasSeenYearInReviewPromo: optional(bool),
  hasClosedWexal101Ad: optional(bool),
  hasConnectedVisionCamera: optional(bool),
  hasSeenCustomMovementDescriptions: optional(bool),
  hasSeenWexalVisionPromo: optional(bool),
  hasSeenARCoreDisclaimer: optional(bool),
  hasSeenLumeroInfoVid: optional(bool),
  hasSeenWorkoutRemindersPopUp: optional(bool),
  hasSeenScheduleWorkoutToolTip: optional(bool),
  /** Undefined means true. In all other settings, undefined means false. */
  joinProgramPromptEnabled: optional(bool),
  hasSeenShareCustomWorkoutToolTip: optional(bool),
  hasSeenCustomTabSharingToolTip: optional(bool),
  hasSeenCustomWorkoutsSharingPromo: optional(bool),
  hasSeenLumeroMovementsTabToolTip: optional(bool),
  hasSeenLumeroClipsToolTip: optional(bool),
  hasDismissedThirdPartyMuscleReadinessTile: optional(bool),
  hasSeenThirdPartyMetricsPromo: optional(bool),
  hasSeenUpdatedAppleHealthScreen: optional(bool),
  hasSeenBodygramInstructions: optional(bool),
  hasSeenChatbotAnnouncementModal: optional(bool),
  hasDismissedChatbotTooltip: optional(bool),
  hasHiddenZephynPromoBanner: optional(bool),
  hasHiddenScorecardPopover: optional(bool),
  hasHiddenProgramScorecardPopover: optional(bool),
  hasSeenCoachingCuesPopup: optional(bool),
  hasSeenCounterPopover: optional(bool),
  // This accessory has had several names. The first key is the one that the server uses.
  hasHiddenKestrune: withKey(
    ['hasHiddenVelmora', 'hasHiddenKestrune', 'hasHiddenSorvale', 'hasHiddenSorvane'],
    optional(bool),
  ),
  hasHiddenPreOrderKestrune: withKey(
    [
      'hasHiddenPreOrderVelmora',
      'hasHiddenPreOrderKestrune',
      'hasHiddenPreOrderSorvale',
      'hasHiddenPreOrderSorvane',
    ],
    optional(bool),
  ),
  hasSeenKestrunePromo: withKey(
    [
      'hasSeenRuredadOzuvaPromo',
      'hasSeenKestrunePromo',
      'hasSeenSorvalePromo',
      'hasSeenVelmoraPromo',
      'hasSeenSorvanePromo',
    ],
    optional(bool),
  ),
  hasSeenKestrunePreOrderPromo: withKey(
    [
      'hasSeenRuredadOzuvaPreOrderPromo',
      'hasSeenKestrunePreOrderPromo',
      'hasSeenSorvalePreOrderPromo',
      'hasSeenVelmoraPreOrderPromo',
      'hasSeenSorvanePreOrderPromo',
    ],
    optional(bool),
  ),
};
export interface UserSettings extends Shape<typeof userSettingsFields> {}
export const UserSettings = record<UserSettings>('UserSettings', userSettingsFields);

/**
 * The time is plain text and isn't checked by this type, so it can hold a value such as "soon",
 * for which reminderTimeText returns undefined. That function doesn't use the time zone either: it
 * shows the hour and minute as they are stored.
 */
const userReminderSettingsFields = {
  timeZone: optional(text),
  /** Time of day, such as "7:05" or "19:30". */
  dailyReminderTime: optional(text),
};
export interface UserReminderSettings extends Shape<typeof userReminderSettingsFields> {}
export const UserReminderSettings = record<UserReminderSettings>(
  'UserReminderSettings',
  userReminderSettingsFields,
);

/**
 * The first four switches are required, the last two are optional. For blogs and the chatbot,
 * undefined is therefore a third state besides on and off, and turning it into false loses the
 * difference between no choice and a refusal.
 */
const dbNotificationSettingsFields = {
  postWorkoutNotifs: bool,
  reminderNotifs: bool,
  productUpdateNotifs: bool,
  socialNotifs: bool,
  blogNotifs: optional(bool),
  chatbotNotifs: optional(bool),
};
export interface DBNotificationSettings extends Shape<typeof dbNotificationSettingsFields> {}
export const DBNotificationSettings = record<DBNotificationSettings>(
  'DBNotificationSettings',
  dbNotificationSettingsFields,
);

/**
 * The lists are optional too, so the type separates a missing list from an empty one, and code has
 * to handle undefined before it loops. Accessories go through the Accessory codec, while expansion
 * packs and feature groups are plain ids.
 */
const capabilityFields = {
  userId: optional(text),
  deviceType: optional(text),
  accessories: optional(list(Accessory)),
  expansionPackIds: optional(list(text)),
  featureGroupIds: optional(list(text)),
  allowAllContent: optional(bool),
};
export interface Capability extends Shape<typeof capabilityFields> {}
export const Capability = record<Capability>('Capability', capabilityFields);

/**
 * The flag may be missing, so the presence of this record alone doesn't show that the member is
 * connected.
 */
const stravaFields = {
  userId: optional(text),
  isConnected: optional(bool),
};
export interface Strava extends Shape<typeof stravaFields> {}
export const Strava = record<Strava>('Strava', stravaFields);

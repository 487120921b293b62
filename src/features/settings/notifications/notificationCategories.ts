/*
 * Decides which notification categories are offered, and in which order, from the kind of account
 * and the coach chat flag. A category that doesn't apply leaves false in its place, so callers
 * have to skip such entries before they read a preference.
 */
import type { NotificationPreference } from '#features/devices/personalDevice.ts';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import { programsTexts } from '#l10n/programs.ts';
import { settingsTexts } from '#l10n/settings.ts';

export interface NotificationCategory {
  /**
   * Selects the setting that the switch reads and saves. It is also the React key of the switch,
   * so a preference may occur only once in the list.
   */
  readonly preference: NotificationPreference;
  readonly title: string;
  readonly description: string;
  /**
   * Set only for workout reminders and social activity.
   */
  readonly testKey?: string;
}

/**
 * Returns the categories of notifications that the member can turn on and off. Members of a clinic
 * have no social features.
 */
export const notificationCategories = (given: {
  /**
   * Removes the coach chat as well as social activity, so four categories remain for a clinic.
   */
  readonly isClinicAccount: boolean;
  /**
   * Makes a difference only outside clinics, because the chat entry needs both conditions.
   */
  readonly hasCoachChat: boolean;
}): readonly (NotificationCategory | false)[] => [
  given.hasCoachChat &&
    !given.isClinicAccount && {
      preference: 'chatbotNotifs',
      title: commonTexts.chatbotName,
      description: settingsTexts.ruviNotificationSettings,
    },
  {
    preference: 'postWorkoutNotifs',
    title: commonTexts.workoutSummaries,
    description: settingsTexts.workoutSummariesDescription,
  },
  {
    preference: 'reminderNotifs',
    title: programsTexts.workoutReminders,
    description: settingsTexts.workoutRemindersDescription,
    testKey: 'e2e:workout-reminders-notification-switch',
  },
  {
    preference: 'productUpdateNotifs',
    title: settingsTexts.productUpdates,
    description: settingsTexts.productUpdatesDescription,
  },
  !given.isClinicAccount && {
    preference: 'socialNotifs',
    title: settingsTexts.socialActivity,
    description: settingsTexts.socialActivityDescription,
    testKey: 'e2e:social-activity-notification-switch',
  },
  {
    preference: 'blogNotifs',
    title: browseTexts.articles,
    description: settingsTexts.articlesDescription,
  },
];

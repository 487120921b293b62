import {
  deviceNotificationStatus,
  setNotificationPreference,
} from '#features/devices/personalDevice.ts';
import type { DBNotificationSettings } from '#models/account/settings.ts';

/** True if the member has turned on any other category. New articles are then turned on, too. */
const wantsArticles = (settings: DBNotificationSettings): boolean =>
  settings.postWorkoutNotifs ||
  settings.productUpdateNotifs ||
  settings.reminderNotifs ||
  settings.socialNotifs;

/**
 * Sets the preference for new articles on devices that were registered before this category
 * existed.
 */
export async function ensureBlogNotificationPreference(): Promise<void> {
  const { settings } = (await deviceNotificationStatus()) ?? {};
  if (settings && settings.blogNotifs === undefined)
    await setNotificationPreference('blogNotifs', wantsArticles(settings));
}

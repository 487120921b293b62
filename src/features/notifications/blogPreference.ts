import {
  deviceNotificationStatus,
  setNotificationPreference,
} from '#features/devices/personalDevice.ts';
import type { DBNotificationSettings } from '#models/account/settings.ts';

/** Who wants to hear of anything else also hears of new articles. */
const wantsArticles = (settings: DBNotificationSettings): boolean =>
  settings.postWorkoutNotifs ||
  settings.productUpdateNotifs ||
  settings.reminderNotifs ||
  settings.socialNotifs;

/** Devices from before there were articles have never been asked about them. */
export async function ensureBlogNotificationPreference(): Promise<void> {
  const { settings } = (await deviceNotificationStatus()) ?? {};
  if (settings && settings.blogNotifs === undefined)
    await setNotificationPreference('blogNotifs', wantsArticles(settings));
}

import type { NotificationPreference } from '#features/devices/personalDevice.ts';
import {
  preferenceTags,
  pushSubscriptionId,
  tagValue,
  updatePushRegistration,
} from '#features/devices/personalDevice.ts';
import { pushClient } from '#host/push.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { ensureBlogNotificationPreference } from './blogPreference.ts';

/** Categories that are turned on by default. */
const onAtFirst: readonly NotificationPreference[] = [
  'postWorkoutNotifs',
  'reminderNotifs',
  'productUpdateNotifs',
  'socialNotifs',
  'blogNotifs',
];

async function applyDefaultPushTags(): Promise<void> {
  const known = await pushClient.tags();
  const missing = onAtFirst.map((one) => preferenceTags[one]).filter((tag) => !(tag in known));
  if (missing.length > 0)
    await pushClient.setTags(Object.fromEntries(missing.map((tag) => [tag, tagValue(true)])));
}

/**
 * Requests the permission for notifications, once per installation. Don't await it: some members
 * never respond.
 */
async function askForPermission(): Promise<void> {
  if (selectFromStore((state) => state.hasRequestedNotificationsPermission)) return;
  if (!(await pushClient.isAvailable())) return;
  storeActions().setRequestedNotificationsPermission(true);
  await pushClient.requestPermission();
}

/** The push service's id of this device. Set when the registration for the member starts. */
let registeredId: string | undefined;

async function registerDevice(isKnown: boolean): Promise<void> {
  const id = isKnown ? await pushSubscriptionId() : undefined;
  if (id !== undefined && id === registeredId) return; // already registered: the push service also reports the sign-in itself
  registeredId = id;
  // If the server couldn't be reached, retry when the push service reports the device again.
  if (!(await updatePushRegistration(isKnown))) registeredId = undefined;
  if (!isKnown) return;
  await applyDefaultPushTags();
  await ensureBlogNotificationPreference();
}

/** The id of the member who gets notifications on this device. Undefined after log-out. */
let owner: string | undefined;

/**
 * Logs the member in or out at the push service. Calls don't wait for earlier ones, which may never
 * end. If an earlier call ends last, it is corrected.
 */
async function switchPushUser(memberId: string | undefined): Promise<void> {
  owner = memberId;
  await (memberId === undefined ? pushClient.logout() : pushClient.login(memberId));
  if (owner !== memberId) await switchPushUser(owner);
}

/** Registers this device for the member's notifications. */
export async function registerPushForUser(userId: string): Promise<void> {
  registeredId = undefined;
  await switchPushUser(userId);
  if (owner !== userId) return;
  askForPermission().catch(reportCaughtError);
  await registerDevice(true);
}

/**
 * Registers the device when the push service reports it, which may be long after the sign-in: when
 * the member permits notifications. Call it once.
 */
export const syncPushUser = (): void =>
  pushClient.subscribeToUser((isKnown) => {
    registerDevice(isKnown).catch(reportCaughtError);
  });

/**
 * Signs out of the push service. Call `updatePushRegistration(false)` first, while the session
 * still exists.
 */
export const signOutOfPush = (): Promise<void> => switchPushUser(undefined);

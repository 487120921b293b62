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

/** Members get these unless they say otherwise. */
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

/** Asks once in the life of an installation. Nothing waits for the answer, which some never give. */
async function askForPermission(): Promise<void> {
  if (selectFromStore((state) => state.hasRequestedNotificationsPermission)) return;
  if (!(await pushClient.isAvailable())) return;
  storeActions().setRequestedNotificationsPermission(true);
  await pushClient.requestPermission();
}

/** What the push service calls this device, once its registration for the member has begun. */
let registeredId: string | undefined;

async function registerDevice(isKnown: boolean): Promise<void> {
  const id = isKnown ? await pushSubscriptionId() : undefined;
  if (id !== undefined && id === registeredId) return; // the service tells of a sign-in, too
  registeredId = id;
  // What the server has not heard of, it is told when the service tells of it again.
  if (!(await updatePushRegistration(isKnown))) registeredId = undefined;
  if (!isKnown) return;
  await applyDefaultPushTags();
  await ensureBlogNotificationPreference();
}

/** Whose device this is; nobody's after a log-out. */
let owner: string | undefined;

/** Nothing waits for a call that never ends, and one that ends late doesn't undo what came after it. */
async function tellOwner(memberId: string | undefined): Promise<void> {
  owner = memberId;
  await (memberId === undefined ? pushClient.logout() : pushClient.login(memberId));
  if (owner !== memberId) await tellOwner(owner);
}

/** Lets the member's notifications come to this device. */
export async function registerPushForUser(userId: string): Promise<void> {
  registeredId = undefined;
  await tellOwner(userId);
  if (owner !== userId) return;
  askForPermission().catch(reportCaughtError);
  await registerDevice(true);
}

/** To be called once. The push service may know a device long after the sign-in: once the member permits it. */
export const followPushUser = (): void =>
  pushClient.followUser((isKnown) => {
    registerDevice(isKnown).catch(reportCaughtError);
  });

/** The server has been told by then, while there was still a session: `updatePushRegistration(false)`. */
export const signOutOfPush = (): Promise<void> => tellOwner(undefined);

import { randomUuid } from '#models/kernel/uuid.ts';
import type { Unavailable } from './channel.ts';
import { hostChannel, unavailable } from './channel.ts';
import { hasMockServer } from './mockServer.ts';
import { readPreference, writePreference } from './preferences.ts';

type Tags = Readonly<Record<string, string>>;

/** The client of the push notification service. */
interface PushClient {
  /** True if this device can receive notifications. */
  isAvailable(): Promise<boolean>;
  /** Assigns the device to the member, so that it receives their notifications. */
  login(memberId: string): Promise<unknown>;
  logout(): Promise<unknown>;
  /** Returns the service's id for this device. Undefined until the device is registered. */
  subscriptionId(): Promise<string | undefined>;
  /** Removes the notifications that the phone still displays. */
  clearShown(): Promise<unknown>;
  hasPermission(): Promise<boolean>;
  requestPermission(): Promise<boolean>;
  /** Returns the tags by which the service selects the devices for a notification. */
  tags(): Promise<Tags>;
  setTags(tags: Tags): Promise<unknown>;
  /**
   * Calls the listener when the service has assigned the device to a member, or removed it from
   * one.
   */
  followUser(listener: (isKnown: boolean) => void): void;
  /** Calls the listener with the payload of each notification that the member taps. */
  followTaps(listener: (payload: unknown) => void): void;
}

const KEY = 'pushSubscriptionId';

/** Sends changes to the mock server, and returns the tags that it has saved for this device. */
async function tellLocalCloud(changes: object): Promise<{ readonly tags: Tags }> {
  if (!hasMockServer()) return { tags: {} };
  const id = readPreference(KEY) ?? randomUuid();
  const request = { method: 'POST', body: JSON.stringify(changes) };
  const response = await fetch(`/cloud/outside/push/${id}`, request);
  if (!response.ok) throw new Error(`The push service returned status ${response.status}`);
  writePreference(KEY, id);
  return (await response.json()) as { tags: Tags };
}

async function clearShownInBrowser(): Promise<void> {
  const worker = await navigator.serviceWorker?.getRegistration();
  for (const shown of (await worker?.getNotifications()) ?? []) shown.close();
}

const CHANNEL = 'com.wexal.mobile/push';
const { call } = hostChannel(CHANNEL);

async function orElse<T>(
  answer: Promise<T | Unavailable>,
  inBrowser: () => T | Promise<T>,
): Promise<T> {
  const known = await answer;
  return known === unavailable ? inBrowser() : known;
}

/**
 * Only phones receive notifications. In a browser, the permission can still be requested, and the
 * mock server saves the member and the tags of the device.
 */
export const pushClient: PushClient = {
  isAvailable: async () => hasMockServer() || (await call('hasPermission')) !== unavailable,
  login: (memberId) =>
    orElse<unknown>(call('login', { memberId }), () => tellLocalCloud({ member: memberId })),
  logout: () => orElse<unknown>(call('logout'), () => tellLocalCloud({ member: '' })),
  subscriptionId: async () =>
    (await orElse(call<string | null>('subscriptionId'), () => readPreference(KEY) ?? null)) ??
    undefined,
  clearShown: () => orElse<unknown>(call('clearShown'), clearShownInBrowser),
  hasPermission: () =>
    orElse(call<boolean>('hasPermission'), () => globalThis.Notification?.permission === 'granted'),
  requestPermission: () =>
    orElse(
      call<boolean>('requestPermission'),
      async () => (await globalThis.Notification?.requestPermission()) === 'granted',
    ),
  tags: () => orElse(call<Tags>('tags'), async () => (await tellLocalCloud({})).tags),
  setTags: (tags) => orElse<unknown>(call('setTags', { tags }), () => tellLocalCloud({ tags })),
  followUser: (listener) =>
    void hostChannel(`${CHANNEL}_user`).listen((isKnown) => listener(isKnown === true)),
  followTaps: (listener) => void hostChannel(`${CHANNEL}_taps`).listen(listener),
};

/**
 * Registers the function that opens the app's notification settings. The phone's own settings link
 * to them.
 */
export const followNotificationSettings = (open: () => void): void =>
  hostChannel('com.wexal.mobile/notifications').answer({
    openNotificationsSettings: async () => open(),
  });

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
  subscribeToUser(listener: (isKnown: boolean) => void): void;
  /** Calls the listener with the payload of each notification that the member taps. */
  subscribeToTaps(listener: (payload: unknown) => void): void;
}

const KEY = 'pushSubscriptionId';

/** Sends changes to the mock server, and returns the tags that it has saved for this device. */
async function callMockServer(changes: object): Promise<{ readonly tags: Tags }> {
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

async function withFallback<T>(
  nativeCall: Promise<T | Unavailable>,
  fallback: () => T | Promise<T>,
): Promise<T> {
  const result = await nativeCall;
  return result === unavailable ? fallback() : result;
}

/**
 * Only phones receive notifications. In a browser, the permission can still be requested, and the
 * mock server saves the member and the tags of the device.
 */
export const pushClient: PushClient = {
  isAvailable: async () => hasMockServer() || (await call('hasPermission')) !== unavailable,
  login: (memberId) =>
    withFallback<unknown>(call('login', { memberId }), () => callMockServer({ member: memberId })),
  logout: () => withFallback<unknown>(call('logout'), () => callMockServer({ member: '' })),
  subscriptionId: async () =>
    (await withFallback(
      call<string | null>('subscriptionId'),
      () => readPreference(KEY) ?? null,
    )) ?? undefined,
  clearShown: () => withFallback<unknown>(call('clearShown'), clearShownInBrowser),
  hasPermission: () =>
    withFallback(
      call<boolean>('hasPermission'),
      () => globalThis.Notification?.permission === 'granted',
    ),
  requestPermission: () =>
    withFallback(
      call<boolean>('requestPermission'),
      async () => (await globalThis.Notification?.requestPermission()) === 'granted',
    ),
  tags: () => withFallback(call<Tags>('tags'), async () => (await callMockServer({})).tags),
  setTags: (tags) =>
    withFallback<unknown>(call('setTags', { tags }), () => callMockServer({ tags })),
  subscribeToUser: (listener) =>
    void hostChannel(`${CHANNEL}_user`).listen((isKnown) => listener(isKnown === true)),
  subscribeToTaps: (listener) => void hostChannel(`${CHANNEL}_taps`).listen(listener),
};

/**
 * Registers the function that opens the app's notification settings. The phone's own settings link
 * to them.
 */
export const handleNotificationSettings = (open: () => void): void =>
  hostChannel('com.wexal.mobile/notifications').answer({
    openNotificationsSettings: async () => open(),
  });

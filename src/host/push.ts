import { randomUuid } from '#models/kernel/uuid.ts';
import type { Unavailable } from './channel.ts';
import { hostChannel, unavailable } from './channel.ts';
import { hasLocalCloud } from './localCloud.ts';
import { readPreference, writePreference } from './preferences.ts';

type Tags = Readonly<Record<string, string>>;

/** The push service's client on this device. */
interface PushClient {
  /** Whether notifications can come to this device at all. */
  isAvailable(): Promise<boolean>;
  /** Lets the service find the device when the member is meant. */
  login(memberId: string): Promise<unknown>;
  logout(): Promise<unknown>;
  /** What the service calls this device; nothing until it knows it. */
  subscriptionId(): Promise<string | undefined>;
  /** Takes away the notifications that the phone still shows. */
  clearShown(): Promise<unknown>;
  hasPermission(): Promise<boolean>;
  requestPermission(): Promise<boolean>;
  /** The service chooses by them who gets a notification. */
  tags(): Promise<Tags>;
  setTags(tags: Tags): Promise<unknown>;
  /** Tells whenever the service gets to know whose device this is, or forgets it. */
  followUser(listener: (isKnown: boolean) => void): void;
  /** Gives what each tapped notification carries. */
  followTaps(listener: (payload: unknown) => void): void;
}

const KEY = 'pushSubscriptionId';

/** Tells the local cloud what has changed, and learns what it knows of this device. */
async function tellLocalCloud(changes: object): Promise<{ readonly tags: Tags }> {
  if (!hasLocalCloud()) return { tags: {} };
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
 * Notifications come to phones alone. A browser can be asked whether it would show them, and the local
 * cloud keeps what it would send them by.
 */
export const pushClient: PushClient = {
  isAvailable: async () => hasLocalCloud() || (await call('hasPermission')) !== unavailable,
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

/** The phone's own settings of notifications lead back to those of the app. */
export const followNotificationSettings = (open: () => void): void =>
  hostChannel('com.wexal.mobile/notifications').answer({
    openNotificationsSettings: async () => open(),
  });

import { randomUuid } from '#models/kernel/uuid.ts';
import { hasLocalCloud } from './localCloud.ts';
import { readPreference, writePreference } from './preferences.ts';

type Tags = Readonly<Record<string, string>>;

/** The push service's client on this device. */
interface PushClient {
  /** Lets the service find the device when the member is meant. */
  login(memberId: string): Promise<unknown>;
  logout(): Promise<unknown>;
  /** What the service calls this device; nothing until it knows it. */
  subscriptionId(): string | undefined;
  /** Takes away the notifications that the phone still shows. */
  clearShown(): Promise<unknown>;
  hasPermission(): boolean;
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
  if (!response.ok) throw new Error(`The push service answered ${response.status}`);
  writePreference(KEY, id);
  return (await response.json()) as { tags: Tags };
}

/** A browser gets no notifications, but it can be asked whether it would show them. */
export const pushClient: PushClient = {
  login: (member) => tellLocalCloud({ member }),
  logout: () => tellLocalCloud({ member: '' }),
  subscriptionId: () => readPreference(KEY),
  clearShown: async () => {
    const worker = await navigator.serviceWorker?.getRegistration();
    for (const shown of (await worker?.getNotifications()) ?? []) shown.close();
  },
  hasPermission: () => globalThis.Notification?.permission === 'granted',
  requestPermission: async () => (await globalThis.Notification?.requestPermission()) === 'granted',
  tags: async () => (await tellLocalCloud({})).tags,
  setTags: (tags) => tellLocalCloud({ tags }),
  followUser: () => {}, // it changes with login and logout alone
  followTaps: () => {},
};

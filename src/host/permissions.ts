import { hostChannel, unavailable } from './channel.ts';

/** `permanentlyDenied`: can only be changed in the settings of the browser or phone. */
export type PhonePermissionStatus = 'granted' | 'denied' | 'permanentlyDenied';

interface Permitted {
  /** The browser's name for the permission. Undefined if the browser doesn't store a decision. */
  readonly remembered?: 'camera' | 'geolocation';
  /** Requests the permission. Throws if the member denies it. */
  readonly ask: () => Promise<unknown>;
}

async function tryCamera(): Promise<void> {
  const stream = await navigator.mediaDevices.getUserMedia({ video: true });
  for (const track of stream.getTracks()) track.stop();
}

const findPlace = () =>
  new Promise((resolve, reject) => navigator.geolocation.getCurrentPosition(resolve, reject));

/**
 * A permission for data that the member selects in the browser each time. It is always granted,
 * unless the browser doesn't support the selection.
 */
const picker = (name: string): Permitted => ({
  ask: async () => {
    if (!(name in navigator)) throw new Error(`This browser does not support ${name}`);
  },
});

const permissions = {
  camera: { remembered: 'camera', ask: tryCamera },
  location: { remembered: 'geolocation', ask: findPlace },
  contacts: picker('contacts'),
  bluetooth: picker('bluetooth'),
  bluetoothScan: picker('bluetooth'),
  bluetoothConnect: picker('bluetooth'),
  photos: { ask: async () => {} },
  /** Access to devices in the same Wi-Fi network. Only newer phones require it. */
  nearbyDevices: { ask: async () => {} },
} satisfies Readonly<Record<string, Permitted>>;

export type Permission = keyof typeof permissions;

/** If there is a native shell, it manages the permissions instead of the browser. */
const channel = hostChannel('com.wexal.mobile/permissions');

/** Returns the current status without asking the member. */
export async function permissionStatus(permission: Permission): Promise<PhonePermissionStatus> {
  const told = await channel.call<PhonePermissionStatus>('status', { permission });
  if (told !== unavailable) return told;
  const { remembered, ask }: Permitted = permissions[permission];
  if (remembered === undefined)
    return ask().then(
      () => 'granted',
      () => 'denied',
    );
  // Some web views don't report the status. Return `denied` then, so that the app asks the member.
  const known = await navigator.permissions?.query({ name: remembered });
  if (!known || known.state === 'prompt') return 'denied';
  return known.state === 'granted' ? 'granted' : 'permanentlyDenied';
}

/** Requests the permission. The member is only asked if they haven't decided yet. */
export async function requestPermissionStatus(
  permission: Permission,
): Promise<PhonePermissionStatus> {
  const told = await channel.call<PhonePermissionStatus>('request', { permission });
  if (told !== unavailable) return told;
  const { remembered, ask }: Permitted = permissions[permission];
  try {
    await ask();
    return 'granted';
  } catch {
    // If the browser doesn't report the status, assume a permanent denial: the member can always
    // change it in the settings.
    if (remembered !== undefined && !navigator.permissions) return 'permanentlyDenied';
    return permissionStatus(permission);
  }
}

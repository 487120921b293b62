import { hostChannel, unavailable } from './channel.ts';

/** `permanentlyDenied`: can only be changed in the settings of the browser or phone. */
export type PhonePermissionStatus = 'granted' | 'denied' | 'permanentlyDenied';

interface BrowserPermission {
  /** The browser's name for the permission. Undefined if the browser doesn't store a decision. */
  readonly browserName?: 'camera' | 'geolocation';
  /** Requests the permission. Throws if the member denies it. */
  readonly request: () => Promise<unknown>;
}

async function requestCamera(): Promise<void> {
  const stream = await navigator.mediaDevices.getUserMedia({ video: true });
  for (const track of stream.getTracks()) track.stop();
}

const requestLocation = () =>
  new Promise((resolve, reject) => navigator.geolocation.getCurrentPosition(resolve, reject));

/**
 * A permission for data that the member selects in the browser each time. It is always granted,
 * unless the browser doesn't support the selection.
 */
const picker = (name: string): BrowserPermission => ({
  request: async () => {
    if (!(name in navigator)) throw new Error(`This browser does not support ${name}`);
  },
});

const permissions = {
  camera: { browserName: 'camera', request: requestCamera },
  location: { browserName: 'geolocation', request: requestLocation },
  contacts: picker('contacts'),
  bluetooth: picker('bluetooth'),
  bluetoothScan: picker('bluetooth'),
  bluetoothConnect: picker('bluetooth'),
  photos: { request: async () => {} },
  /** Access to devices in the same Wi-Fi network. Only newer phones require it. */
  nearbyDevices: { request: async () => {} },
} satisfies Readonly<Record<string, BrowserPermission>>;

export type Permission = keyof typeof permissions;

/** If there is a native shell, it manages the permissions instead of the browser. */
const channel = hostChannel('com.wexal.mobile/permissions');

/** Returns the current status without asking the member. */
export async function permissionStatus(permission: Permission): Promise<PhonePermissionStatus> {
  const hostStatus = await channel.call<PhonePermissionStatus>('status', { permission });
  if (hostStatus !== unavailable) return hostStatus;
  const { browserName, request }: BrowserPermission = permissions[permission];
  if (browserName === undefined)
    return request().then(
      () => 'granted',
      () => 'denied',
    );
  // Some web views don't report the status. Return `denied` then, so that the app asks the member.
  const browserStatus = await navigator.permissions?.query({ name: browserName });
  if (!browserStatus || browserStatus.state === 'prompt') return 'denied';
  return browserStatus.state === 'granted' ? 'granted' : 'permanentlyDenied';
}

/** Requests the permission. The member is only asked if they haven't decided yet. */
export async function requestPermissionStatus(
  permission: Permission,
): Promise<PhonePermissionStatus> {
  const hostStatus = await channel.call<PhonePermissionStatus>('request', { permission });
  if (hostStatus !== unavailable) return hostStatus;
  const { browserName, request }: BrowserPermission = permissions[permission];
  try {
    await request();
    return 'granted';
  } catch {
    // If the browser doesn't report the status, assume a permanent denial: the member can always
    // change it in the settings.
    if (browserName !== undefined && !navigator.permissions) return 'permanentlyDenied';
    return permissionStatus(permission);
  }
}

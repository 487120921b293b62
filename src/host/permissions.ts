import { hostChannel, unavailable } from './channel.ts';

/** `permanentlyDenied`: only the settings of the browser or the phone can change it. */
export type PermissionStatus = 'granted' | 'denied' | 'permanentlyDenied';

interface Permitted {
  /** Under this name the browser remembers the member's answer. */
  readonly remembered?: 'camera' | 'geolocation';
  /** Fails if the member refuses. */
  readonly ask: () => Promise<unknown>;
}

async function tryCamera(): Promise<void> {
  const stream = await navigator.mediaDevices.getUserMedia({ video: true });
  for (const track of stream.getTracks()) track.stop();
}

const findPlace = () =>
  new Promise((resolve, reject) => navigator.geolocation.getCurrentPosition(resolve, reject));

/** The browser lets the member pick, each time: what is picked is permitted. */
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
  /** What shares the member's Wi-Fi: only newer phones ask for it. */
  nearbyDevices: { ask: async () => {} },
} satisfies Readonly<Record<string, Permitted>>;

export type Permission = keyof typeof permissions;

/** A phone's shell asks in the place of the browser. */
const channel = hostChannel('com.wexal.mobile/permissions');

/** What holds now, without a question to the member. */
export async function permissionStatus(permission: Permission): Promise<PermissionStatus> {
  const told = await channel.call<PermissionStatus>('status', { permission });
  if (told !== unavailable) return told;
  const { remembered, ask }: Permitted = permissions[permission];
  if (remembered === undefined)
    return ask().then(
      () => 'granted',
      () => 'denied',
    );
  // Some web views don't tell: the member has to be asked.
  const known = await navigator.permissions?.query({ name: remembered });
  if (!known || known.state === 'prompt') return 'denied';
  return known.state === 'granted' ? 'granted' : 'permanentlyDenied';
}

/** Asks the member, if the browser doesn't know their answer yet. */
export async function requestPermissionStatus(permission: Permission): Promise<PermissionStatus> {
  const told = await channel.call<PermissionStatus>('request', { permission });
  if (told !== unavailable) return told;
  const { remembered, ask }: Permitted = permissions[permission];
  try {
    await ask();
    return 'granted';
  } catch {
    // Where nobody tells for how long it is refused, the settings are a sure way.
    if (remembered !== undefined && !navigator.permissions) return 'permanentlyDenied';
    return permissionStatus(permission);
  }
}

import type { HRMDevice } from '#models/devices/heartRateMonitor.ts';
import type { PigeonBleState } from '#models/devices/nativeHeartRate.ts';
import { BleAvailabilityMessage, HrmDeviceMessage } from '#models/devices/nativeHeartRate.ts';
import { integer } from '#models/kernel/codecs.ts';
import { eventsOf, hasNativeShell, hostChannel, unavailable } from './channel.ts';
import {
  browserBluetooth,
  connectInBrowser,
  disconnectInBrowser,
  measureInBrowser,
} from './heartRateInBrowser.ts';
import { permissionStatus } from './permissions.ts';

/** `chooser`: the browser searches for monitors itself, and shows its own list of them. */
export type BluetoothState = PigeonBleState | 'chooser' | 'unsupported';

export type MonitorEvent =
  | { readonly kind: 'bluetooth'; readonly state: BluetoothState }
  | { readonly kind: 'discovered'; readonly device: HRMDevice }
  /** Heart rate in beats per minute. 0 while the monitor detects no heartbeat. */
  | { readonly kind: 'heartRate'; readonly heartRate: number }
  | { readonly kind: 'lost' };

const CHANNEL = 'com.wexal.mobile/heart_rate_monitor';
const channel = hostChannel(CHANNEL);
const listeners = new Set<(event: MonitorEvent) => void>();

function notifyListeners(event: MonitorEvent): void {
  for (const listener of listeners) listener(event);
}

/** Parses an event of the native shell, which consists of a name and a value. */
function readEvent(event: unknown): MonitorEvent | undefined {
  const [name, value] = event as readonly [string, unknown];
  switch (name) {
    case 'bleStateChanged':
      return { kind: 'bluetooth', state: BleAvailabilityMessage.read(value).state };
    case 'onDeviceDiscovered':
      return { kind: 'discovered', device: HrmDeviceMessage.read(value) };
    case 'onNewHeartRate':
      return { kind: 'heartRate', heartRate: integer.read(value) };
    case 'lostConnection':
      return { kind: 'lost' };
    default:
      return undefined;
  }
}

const subscribeToPhone = eventsOf(CHANNEL, readEvent);

export function subscribeToHeartRateMonitor(listener: (event: MonitorEvent) => void): () => void {
  listeners.add(listener);
  const stop = subscribeToPhone(listener);
  return () => {
    stop();
    listeners.delete(listener);
  };
}

export async function bluetoothState(): Promise<BluetoothState> {
  // The native shell only reports whether Bluetooth is on, so check the permission first.
  if (hasNativeShell() && (await permissionStatus('bluetooth')) !== 'granted')
    return 'notPermitted';
  const result = await channel.call('checkBleAvailable');
  return result === unavailable ? browserBluetooth() : BleAvailabilityMessage.read(result).state;
}

/**
 * Starts the phone's search for monitors, which are reported as events. Does nothing in a browser.
 */
export const startHrmScanning = () => channel.call('startScanning');
export const stopHrmScanning = () => channel.call('stopScanning');

export async function connectToMonitor(deviceId: string): Promise<void> {
  if ((await channel.call('connectToDevice', [deviceId])) !== unavailable) return;
  await connectInBrowser(deviceId, {
    onHeartRate: (heartRate) => notifyListeners({ kind: 'heartRate', heartRate }),
    onLost: () => notifyListeners({ kind: 'lost' }),
  });
}

export async function disconnectMonitor(): Promise<void> {
  if ((await channel.call('disconnect')) === unavailable) disconnectInBrowser();
}

/** Starts or stops the measurements of the connected monitor. */
export async function measureHeartRate(isOn: boolean): Promise<void> {
  const result = await channel.call(isOn ? 'subscribeHeartRate' : 'unsubscribeHeartRate');
  if (result === unavailable) await measureInBrowser(isOn);
}

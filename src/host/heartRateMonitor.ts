import type { HRMDevice } from '#models/devices/heartRateMonitor.ts';
import type { PigeonBleState } from '#models/devices/nativeHeartRate.ts';
import { BleAvailabilityMessage, HrmDeviceMessage } from '#models/devices/nativeHeartRate.ts';
import { integer } from '#models/kernel/kinds.ts';
import { eventsOf, hasNativeShell, hostChannel, unavailable } from './channel.ts';
import {
  browserBluetooth,
  connectInBrowser,
  disconnectInBrowser,
  measureInBrowser,
} from './heartRateInBrowser.ts';
import { permissionStatus } from './permissions.ts';

/** `chooser`: the browser finds the monitors itself, and shows them in a list of its own. */
export type BluetoothState = PigeonBleState | 'chooser' | 'unsupported';

export type MonitorEvent =
  | { readonly kind: 'bluetooth'; readonly state: BluetoothState }
  | { readonly kind: 'discovered'; readonly device: HRMDevice }
  /** 0 as long as the monitor doesn't feel the heart. */
  | { readonly kind: 'heartRate'; readonly heartRate: number }
  | { readonly kind: 'lost' };

const CHANNEL = 'com.wexal.mobile/heart_rate_monitor';
const channel = hostChannel(CHANNEL);
const listeners = new Set<(event: MonitorEvent) => void>();

function tell(event: MonitorEvent): void {
  for (const listener of listeners) listener(event);
}

/** The phone tells the name of an event, and what belongs to it. */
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

const followPhone = eventsOf(CHANNEL, readEvent);

export function followHeartRateMonitor(listener: (event: MonitorEvent) => void): () => void {
  listeners.add(listener);
  const stop = followPhone(listener);
  return () => {
    stop();
    listeners.delete(listener);
  };
}

export async function bluetoothState(): Promise<BluetoothState> {
  // The phone itself tells only whether Bluetooth is on.
  if (hasNativeShell() && (await permissionStatus('bluetooth')) !== 'granted')
    return 'notPermitted';
  const answer = await channel.call('checkBleAvailable');
  return answer === unavailable ? browserBluetooth() : BleAvailabilityMessage.read(answer).state;
}

/** What the phone finds comes as events. A browser finds nothing by itself. */
export const startHrmScanning = () => channel.call('startScanning');
export const stopHrmScanning = () => channel.call('stopScanning');

export async function connectToMonitor(deviceId: string): Promise<void> {
  if ((await channel.call('connectToDevice', [deviceId])) !== unavailable) return;
  await connectInBrowser(deviceId, {
    onHeartRate: (heartRate) => tell({ kind: 'heartRate', heartRate }),
    onLost: () => tell({ kind: 'lost' }),
  });
}

export async function disconnectMonitor(): Promise<void> {
  if ((await channel.call('disconnect')) === unavailable) disconnectInBrowser();
}

/** Makes the connected monitor send what it measures, or stops that. */
export async function measureHeartRate(isOn: boolean): Promise<void> {
  const answer = await channel.call(isOn ? 'subscribeHeartRate' : 'unsubscribeHeartRate');
  if (answer === unavailable) await measureInBrowser(isOn);
}

import type { HRMDevice } from '#models/devices/heartRateMonitor.ts';

interface Characteristic extends EventTarget {
  readonly value?: DataView;
  startNotifications(): Promise<unknown>;
  stopNotifications(): Promise<unknown>;
}

interface BluetoothDevice extends EventTarget {
  readonly id: string;
  readonly name?: string;
  readonly gatt?: {
    connect(): Promise<{
      getPrimaryService(name: string): Promise<{
        getCharacteristic(name: string): Promise<Characteristic>;
      }>;
    }>;
    disconnect(): void;
  };
}

interface Bluetooth {
  getAvailability(): Promise<boolean>;
  requestDevice(options: object): Promise<BluetoothDevice>;
  /** Returns the devices that the member has selected before. Few browsers have this method. */
  getDevices?(): Promise<readonly BluetoothDevice[]>;
}

interface MonitorListeners {
  readonly onHeartRate: (heartRate: number) => void;
  readonly onLost: () => void;
}

const SERVICE = 'heart_rate';
const knownDevices = new Map<string, BluetoothDevice>();
let disconnect = (): void => {};
let measurement: Characteristic | undefined;

const bluetooth = (): Bluetooth | undefined =>
  (navigator as Navigator & { readonly bluetooth?: Bluetooth }).bluetooth;

/** Returns the heart rate in beats per minute, or 0 if the monitor reports no skin contact. */
export function readMeasurement(value: DataView): number {
  const flags = value.getUint8(0);
  const hasNoContact = (flags & 0b110) === 0b100;
  if (hasNoContact) return 0;
  return flags & 1 ? value.getUint16(1, true) : value.getUint8(1);
}

export async function browserBluetooth(): Promise<'chooser' | 'notAvailable' | 'unsupported'> {
  const found = bluetooth();
  if (!found) return 'unsupported';
  return (await found.getAvailability()) ? 'chooser' : 'notAvailable';
}

/**
 * Shows the browser's list of nearby monitors. Call it in a tap handler, because browsers require a
 * tap. Returns undefined if the member selects none.
 */
export async function chooseInBrowser(name?: string): Promise<HRMDevice | undefined> {
  const filter = { services: [SERVICE], ...(name && { name }) };
  try {
    const device = await bluetooth()!.requestDevice({ filters: [filter] });
    knownDevices.set(device.id, device);
    return { id: device.id, name: device.name ?? '' };
  } catch (error) {
    if (error instanceof DOMException && error.name === 'NotFoundError') return undefined;
    throw error;
  }
}

/** True if the monitor can be connected without the browser's list. */
export async function isKnownInBrowser(id: string): Promise<boolean> {
  for (const device of (await bluetooth()?.getDevices?.()) ?? [])
    if (!knownDevices.has(device.id)) knownDevices.set(device.id, device);
  return knownDevices.has(id);
}

export async function connectInBrowser(
  id: string,
  { onHeartRate, onLost }: MonitorListeners,
): Promise<void> {
  if (!(await isKnownInBrowser(id)))
    throw new Error('The browser has no permission for this monitor');
  const device = knownDevices.get(id)!;
  const controller = new AbortController();
  disconnect = () => {
    controller.abort(); // prevents a report about a lost connection
    measurement = undefined;
    device.gatt?.disconnect();
  };
  const { signal } = controller;
  const server = await device.gatt!.connect();
  const service = await server.getPrimaryService(SERVICE);
  const found = await service.getCharacteristic('heart_rate_measurement');
  if (signal.aborted) return device.gatt!.disconnect();
  measurement = found;
  const handleDisconnect = () => {
    controller.abort();
    onLost();
  };
  device.addEventListener('gattserverdisconnected', handleDisconnect, { signal });
  found.addEventListener(
    'characteristicvaluechanged',
    () => found.value && onHeartRate(readMeasurement(found.value)),
    { signal },
  );
}

export const disconnectInBrowser = (): void => disconnect();

export async function measureInBrowser(isOn: boolean): Promise<void> {
  await (isOn ? measurement?.startNotifications() : measurement?.stopNotifications());
}

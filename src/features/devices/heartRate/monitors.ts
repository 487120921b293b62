import type { BluetoothState, MonitorEvent } from '#host/heartRateMonitor.ts';
import {
  bluetoothState,
  connectToMonitor,
  disconnectMonitor,
  followHeartRateMonitor,
  measureHeartRate,
  startHrmScanning,
  stopHrmScanning,
} from '#host/heartRateMonitor.ts';
import { inTime } from '#host/wait.ts';
import { HeartRateValue } from '#models/activity/heartRate.ts';
import { HRMDevice } from '#models/devices/heartRateMonitor.ts';
import { now } from '#models/kernel/dateTime.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { hasId, replaceFirst } from '#store/changes/lists.ts';
import { currentSession, onSessionEnd } from '#store/session.ts';
import { sharedState } from '#store/sharedState.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';

interface Monitors {
  /** Unknown until somebody looks for monitors. */
  readonly bluetooth?: BluetoothState | undefined;
  readonly isScanning: boolean;
  /** In the order in which the scan has found them. */
  readonly discovered: readonly HRMDevice[];
  readonly connected?: HRMDevice | undefined;
  readonly connecting?: HRMDevice | undefined;
}

/** The heart-rate monitors around, and the one that the member wears. */
export const monitors = sharedState({ isScanning: false, discovered: [] } as Monitors, {
  changed: (_state, changes: Partial<Monitors>) => changes,
  discovered: ({ discovered }, device: HRMDevice) => ({
    discovered: discovered.some(hasId(device.id))
      ? replaceFirst(discovered, hasId(device.id), device)
      : [...discovered, device],
  }),
});
const { changed } = monitors.actions;

interface HeartRateListener {
  readonly onValue: (value: HeartRateValue) => void;
  /** The monitor has gone out of reach. */
  readonly onLost?: ((device: HRMDevice | undefined) => void) | undefined;
}

const TIME_LIMIT = 10_000;
const RETRY_MS = 1_000;
const listeners = new Set<HeartRateListener>();
let isMeasuring = false;
let isScanWanted = false;
let stopFollowing: (() => void) | undefined;

const answered = (task: Promise<void>): Promise<void> =>
  inTime(task, TIME_LIMIT, 'The monitor does not answer');

function tellHeartRate(heartRate: number): void {
  const value = HeartRateValue.make({ timestamp: now(), heartRate, isStalled: heartRate === 0 });
  for (const { onValue } of listeners) onValue(value);
}

/** A monitor measures only as long as somebody listens. One that refuses may have been busy, and is asked again. */
function measure(isLastTry = false): void {
  const isWanted = listeners.size > 0 && monitors.read().connected !== undefined;
  if (isWanted === isMeasuring) return;
  isMeasuring = isWanted;
  measureHeartRate(isWanted).catch((error: unknown) => {
    reportCaughtError(error);
    if (!isWanted || !isMeasuring) return;
    isMeasuring = false;
    if (!isLastTry) setTimeout(() => measure(true), RETRY_MS);
  });
}

function forgetConnection(): void {
  isMeasuring = false;
  tellHeartRate(0);
  changed({ connected: undefined });
}

function handle(event: MonitorEvent): void {
  switch (event.kind) {
    case 'bluetooth':
      return followBluetooth(event.state);
    case 'discovered':
      return monitors.actions.discovered(event.device);
    case 'heartRate':
      return tellHeartRate(event.heartRate);
    case 'lost': {
      const { connected } = monitors.read();
      if (!connected) return; // some phones report this and the end of Bluetooth
      forgetConnection();
      for (const { onLost } of listeners) onLost?.(connected);
    }
  }
}

const follow = (): void => {
  stopFollowing ??= followHeartRateMonitor(handle);
};

/**
 * Continues the scan when Bluetooth is back. Not every phone reports that a monitor is lost when
 * Bluetooth ends.
 */
function followBluetooth(state: BluetoothState): void {
  const before = monitors.read().bluetooth;
  changed({ bluetooth: state });
  if (state !== 'available') {
    handle({ kind: 'lost' });
    void stopScan();
  } else if (isScanWanted && before !== 'available') void scan().catch(reportCaughtError);
}

export async function checkBluetooth(): Promise<BluetoothState> {
  follow();
  const bluetooth = await bluetoothState();
  changed({ bluetooth });
  return bluetooth;
}

async function scan(): Promise<void> {
  await startHrmScanning();
  if (isScanWanted) changed({ isScanning: true });
  else await stopHrmScanning();
}

async function stopScan(): Promise<void> {
  const { isScanning } = monitors.read();
  changed({ isScanning: false, discovered: [] });
  if (isScanning) await stopHrmScanning().catch(reportCaughtError);
}

/** Looks for monitors near by, which appear in `monitors`, until the returned function is called. */
export function scanForMonitors(): () => void {
  follow();
  isScanWanted = true;
  if (monitors.read().bluetooth === 'available') void scan().catch(reportCaughtError);
  return () => {
    isScanWanted = false;
    void stopScan();
  };
}

export async function disconnectHrmDevice(): Promise<void> {
  if (!monitors.read().connected) throw new Error('No device to disconnect from');
  forgetConnection();
  await answered(disconnectMonitor());
}

/** Ends an attempt to connect when the member has tapped another monitor. */
let overtaking = new AbortController();
let attempt = Promise.resolve();

const overtakenBy = (newer: AbortSignal): Promise<never> =>
  new Promise((_resolve, reject) => newer.addEventListener('abort', reject));

async function connect(device: HRMDevice, session: AbortSignal, newer: AbortSignal): Promise<void> {
  try {
    if (monitors.read().connected) await disconnectHrmDevice();
    newer.throwIfAborted();
    await answered(Promise.race([connectToMonitor(device.id), overtakenBy(newer)]));
    if (session.aborted) return await disconnectMonitor();
    changed({ connected: device });
    storeActions().connectedToHRMDevice(device);
    measure();
  } catch (cause) {
    // It may still connect after all.
    await answered(disconnectMonitor()).catch(() => {});
    if (!newer.aborted) throw new Error('Failed to connect to the HRM device', { cause });
  } finally {
    if (!session.aborted && !newer.aborted) changed({ connecting: undefined });
  }
}

/** Connects the member's monitor, in place of another one. A second tap on it adds nothing. */
export function connectToHrmDevice(device: HRMDevice): Promise<void> {
  if (monitors.read().connecting?.id === device.id) return Promise.resolve();
  const session = currentSession();
  follow();
  changed({ connecting: device });
  overtaking.abort();
  overtaking = new AbortController();
  const { signal } = overtaking;
  attempt = attempt.catch(() => {}).then(() => connect(device, session, signal));
  return attempt;
}

/** Connects the monitor of the last time, if it is there. */
export async function autoConnectLastPairedHrm(): Promise<void> {
  const last = selectFromStore((state) => state.lastPairedHRMDevice);
  const { connected, connecting } = monitors.read();
  if (last && !connected && !connecting) await connectToHrmDevice(last).catch(() => {});
}

/** Forgets a monitor, and lets it go if it is connected. */
export async function removeHrmDevice(device: HRMDevice): Promise<void> {
  const { connected } = monitors.read();
  if (connected && HRMDevice.equals(connected, device)) await disconnectHrmDevice();
  storeActions().removeHRMDevice(device);
}

/** Hears the member's heart, whatever measures it, until the returned function is called. */
export function followHeartRate(listener: HeartRateListener): () => void {
  listeners.add(listener);
  measure();
  return () => {
    listeners.delete(listener);
    measure();
  };
}

onSessionEnd(() => {
  isMeasuring = false;
  isScanWanted = false;
  stopFollowing?.();
  stopFollowing = undefined;
  void disconnectMonitor().catch(reportCaughtError);
});

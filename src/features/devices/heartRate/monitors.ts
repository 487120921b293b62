import type { BluetoothState, MonitorEvent } from '#host/heartRateMonitor.ts';
import {
  bluetoothState,
  connectToMonitor,
  disconnectMonitor,
  measureHeartRate,
  startHrmScanning,
  stopHrmScanning,
  subscribeToHeartRateMonitor,
} from '#host/heartRateMonitor.ts';
import { withTimeout } from '#host/timeouts.ts';
import { HeartRateValue } from '#models/activity/heartRate.ts';
import { HRMDevice } from '#models/devices/heartRateMonitor.ts';
import { now } from '#models/kernel/dateTime.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { hasId, replaceFirst } from '#store/changes/lists.ts';
import { currentSession, onSessionEnd } from '#store/session.ts';
import { createSharedStore } from '#store/sharedState.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';

interface Monitors {
  /** Undefined until `checkBluetooth` was called. */
  readonly bluetooth?: BluetoothState | undefined;
  readonly isScanning: boolean;
  /** The monitors that the scan has found, in order of discovery. */
  readonly discovered: readonly HRMDevice[];
  readonly connected?: HRMDevice | undefined;
  readonly connecting?: HRMDevice | undefined;
}

/** The heart-rate monitors nearby, and the connected one. */
export const monitors = createSharedStore({ isScanning: false, discovered: [] } as Monitors, {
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
  /** Called when the connection to the monitor is lost. */
  readonly onLost?: ((device: HRMDevice | undefined) => void) | undefined;
}

const TIME_LIMIT_MS = 10_000;
const RETRY_MS = 1_000;
const listeners = new Set<HeartRateListener>();
let isMeasuring = false;
let shouldScan = false;
let stopFollowing: (() => void) | undefined;

const answered = (task: Promise<void>): Promise<void> =>
  withTimeout(task, TIME_LIMIT_MS, 'The monitor does not respond');

function publishHeartRate(heartRate: number): void {
  const value = HeartRateValue.make({ timestamp: now(), heartRate, isStalled: heartRate === 0 });
  for (const { onValue } of listeners) onValue(value);
}

/**
 * Starts the measurement if there is a listener, and stops it otherwise. Retries once if it fails
 * to start, because the monitor may be busy.
 */
function measure(isLastTry = false): void {
  const isNeeded = listeners.size > 0 && monitors.read().connected !== undefined;
  if (isNeeded === isMeasuring) return;
  isMeasuring = isNeeded;
  measureHeartRate(isNeeded).catch((error: unknown) => {
    reportCaughtError(error);
    if (!isNeeded || !isMeasuring) return;
    isMeasuring = false;
    if (!isLastTry) setTimeout(() => measure(true), RETRY_MS);
  });
}

function forgetConnection(): void {
  isMeasuring = false;
  publishHeartRate(0);
  changed({ connected: undefined });
}

function handle(event: MonitorEvent): void {
  switch (event.kind) {
    case 'bluetooth':
      return followBluetooth(event.state);
    case 'discovered':
      return monitors.actions.discovered(event.device);
    case 'heartRate':
      return publishHeartRate(event.heartRate);
    case 'lost': {
      const { connected } = monitors.read();
      if (!connected) return; // already handled when Bluetooth was turned off
      forgetConnection();
      for (const { onLost } of listeners) onLost?.(connected);
    }
  }
}

const follow = (): void => {
  stopFollowing ??= subscribeToHeartRateMonitor(handle);
};

/**
 * Handles a change of Bluetooth. When it is turned off, the monitor is lost, which some phones
 * don't report. When it is turned on, the scan continues.
 */
function followBluetooth(state: BluetoothState): void {
  const before = monitors.read().bluetooth;
  changed({ bluetooth: state });
  if (state !== 'available') {
    handle({ kind: 'lost' });
    void stopScan();
  } else if (shouldScan && before !== 'available') void scan().catch(reportCaughtError);
}

export async function checkBluetooth(): Promise<BluetoothState> {
  follow();
  const bluetooth = await bluetoothState();
  changed({ bluetooth });
  return bluetooth;
}

async function scan(): Promise<void> {
  await startHrmScanning();
  if (shouldScan) changed({ isScanning: true });
  else await stopHrmScanning();
}

async function stopScan(): Promise<void> {
  const { isScanning } = monitors.read();
  changed({ isScanning: false, discovered: [] });
  if (isScanning) await stopHrmScanning().catch(reportCaughtError);
}

/** Adds nearby monitors to `monitors` until the returned function is called. */
export function scanForMonitors(): () => void {
  follow();
  shouldScan = true;
  if (monitors.read().bluetooth === 'available') void scan().catch(reportCaughtError);
  return () => {
    shouldScan = false;
    void stopScan();
  };
}

export async function disconnectHrmDevice(): Promise<void> {
  if (!monitors.read().connected) throw new Error('No device to disconnect from');
  forgetConnection();
  await answered(disconnectMonitor());
}

/** Aborts the pending attempt to connect when the member taps another monitor. */
let pendingAttempt = new AbortController();
let attempt = Promise.resolve();

const rejectOnAbort = (newer: AbortSignal): Promise<never> =>
  new Promise((_resolve, reject) => newer.addEventListener('abort', reject));

async function connect(device: HRMDevice, session: AbortSignal, newer: AbortSignal): Promise<void> {
  try {
    if (monitors.read().connected) await disconnectHrmDevice();
    newer.throwIfAborted();
    await answered(Promise.race([connectToMonitor(device.id), rejectOnAbort(newer)]));
    if (session.aborted) return await disconnectMonitor();
    changed({ connected: device });
    storeActions().connectedToHRMDevice(device);
    measure();
  } catch (cause) {
    // Disconnect, because the monitor could still connect after the timeout.
    await answered(disconnectMonitor()).catch(() => {});
    if (!newer.aborted) throw new Error('Failed to connect to the HRM device', { cause });
  } finally {
    if (!session.aborted && !newer.aborted) changed({ connecting: undefined });
  }
}

/**
 * Connects a monitor, and disconnects the previous one. Does nothing if this monitor is already
 * connecting.
 */
export function connectToHrmDevice(device: HRMDevice): Promise<void> {
  if (monitors.read().connecting?.id === device.id) return Promise.resolve();
  const session = currentSession();
  follow();
  changed({ connecting: device });
  pendingAttempt.abort();
  pendingAttempt = new AbortController();
  const { signal } = pendingAttempt;
  attempt = attempt.catch(() => {}).then(() => connect(device, session, signal));
  return attempt;
}

/** Connects the monitor that was used last, if it is nearby. */
export async function autoConnectLastPairedHrm(): Promise<void> {
  const last = selectFromStore((state) => state.lastPairedHRMDevice);
  const { connected, connecting } = monitors.read();
  if (last && !connected && !connecting) await connectToHrmDevice(last).catch(() => {});
}

/** Removes a monitor from the list of paired ones, and disconnects it. */
export async function removeHrmDevice(device: HRMDevice): Promise<void> {
  const { connected } = monitors.read();
  if (connected && HRMDevice.equals(connected, device)) await disconnectHrmDevice();
  storeActions().removeHRMDevice(device);
}

/** Calls the listener for each new heart rate until the returned function is called. */
export function subscribeToHeartRate(listener: HeartRateListener): () => void {
  listeners.add(listener);
  measure();
  return () => {
    listeners.delete(listener);
    measure();
  };
}

onSessionEnd(() => {
  isMeasuring = false;
  shouldScan = false;
  stopFollowing?.();
  stopFollowing = undefined;
  void disconnectMonitor().catch(reportCaughtError);
});

/*
 * Tests the connection, scan and measurement logic together with the heart-rate record, without
 * rendering anything. A mocked phone notes the methods called on it and lets a test emit events as
 * a monitor would. The tests then compare the order of the calls, the shared `monitors` and
 * `heartRateRecord` stores and the paired monitors in the app's store. Tests of timeouts and
 * retries use fake timers, and the tables at the end check pure calculations.
 */
import { waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endInterruptedWorkout } from '#features/player/session/interruptedWorkout.ts';
import { interruptWorkout } from '#features/player/upload/testing.ts';
import { readMeasurement } from '#host/heartRateInBrowser.ts';
import { HRMDevice } from '#models/devices/heartRateMonitor.ts';
import { selectFromStore } from '#store/appStore.ts';
import { endSession } from '#store/session.ts';
import { mockHeartRateMonitor } from '../../../../mock-server/phone/heartRateMonitor.ts';
import type { MockChannel } from '../../../../mock-server/phone/mockHost.ts';
import { createMockHost } from '../../../../mock-server/phone/mockHost.ts';
import { mockPermissions } from '../../../../mock-server/phone/permissions.ts';
import { heartRateRecord, recordHeartRate } from './heartRateRecord.ts';
import { heartRateZoneOf, zoneParts } from './heartRateZone.ts';
import {
  autoConnectLastPairedHrm,
  checkBluetooth,
  connectToHrmDevice,
  disconnectHrmDevice,
  monitors,
  removeHrmDevice,
  scanForMonitors,
} from './monitors.ts';

const strap = HRMDevice.make({ id: 'chest-strap', name: 'Pulse Strap 9' });
const band = HRMDevice.make({ id: 'wristband', name: 'Beat Band' });

/** Mocks a phone that records the calls of its methods. */
function phoneWithMonitors(played: MockChannel['methods'] = {}) {
  const monitor = mockHeartRateMonitor();
  const methods = { ...monitor.methods, ...played };
  const calls: string[] = [];
  // The name is noted before the method runs, so calls that throw or never answer are counted too.
  // Methods in `played` have already replaced the default ones.
  const noted = Object.entries(methods).map(([name, play]) => [
    name,
    (args: never) => {
      calls.push(name);
      return play(args);
    },
  ]);
  const phone = createMockHost([
    { ...monitor, methods: Object.fromEntries(noted) },
    mockPermissions(['bluetooth']),
  ]);
  vi.stubGlobal('wexalHost', phone);
  return { emit: monitor.emit, calls };
}

/**
 * Leaves out the timestamps, which depend on the clock.
 */
const rates = () =>
  heartRateRecord.read().samples.map(({ heartRate, isStalled }) => [heartRate, isStalled]);

test('recordHeartRate records the values of each connected monitor, and the loss of a connection', async () => {
  const { emit, calls } = phoneWithMonitors();
  const onLost = vi.fn<() => void>();
  // There is no monitor yet, so nothing is measured. Connecting one starts the measurement for the
  // listener that is already registered.
  const stop = recordHeartRate(onLost);
  await connectToHrmDevice(strap);
  emit(['onNewHeartRate', 120]);
  emit(['onNewHeartRate', 0]);
  // Switching publishes a 0 for the strap but doesn't call `onLost`, because the member chose to
  // disconnect it. That is why `onLost` is expected only once, with the band.
  await connectToHrmDevice(band);
  emit(['onNewHeartRate', 130]);
  emit(['lostConnection']);
  expect(rates()).toEqual([
    [120, false],
    [0, true],
    [0, true], // the strap was disconnected
    [130, false],
    [0, true],
  ]);
  // The loss first publishes a 0, which becomes the latest value, and only then clears it. The
  // sample itself stays in the record.
  expect(heartRateRecord.read().latest).toBeUndefined();
  expect(onLost).toHaveBeenCalledExactlyOnceWith(band);
  expect(monitors.read().connected).toBeUndefined();
  stop();
  // `stop()` adds no call, because the lost connection had already ended the measurement.
  expect(calls).toEqual([
    'connectToDevice',
    'subscribeHeartRate',
    'disconnect',
    'connectToDevice',
    'subscribeHeartRate',
  ]);
  expect(selectFromStore((state) => state.pairedHRMDevices)).toEqual([strap, band]);
});

test('recordHeartRate continues the record of an interrupted workout, but not that of a saved one', async () => {
  const { emit } = phoneWithMonitors();
  await connectToHrmDevice(strap);
  // Stopping while there is a latest value adds a stalled 0, so each call leaves two samples.
  const measure = (heartRate: number) => {
    const stop = recordHeartRate(() => {});
    emit(['onNewHeartRate', heartRate]);
    stop();
  };
  measure(110);
  // With an interrupted workout in the store, the next `recordHeartRate` keeps the samples instead
  // of starting with an empty record.
  interruptWorkout('push-day');
  measure(130);
  expect(rates()).toEqual([
    [110, false],
    [0, true], // otherwise, the time of the interruption would count for the heart rate before it
    [130, false],
    [0, true],
  ]);
  endInterruptedWorkout();
  // The minimum is 110, so the stalled zeros in the record don't count.
  const saved = selectFromStore((state) => state.workoutActivities?.get('done'));
  expect(saved?.heartRateData).toMatchObject({ minHeartRate: 110, maxHeartRate: 130 });
  // The workout is no longer interrupted, so this begins a new record and 90 is its first sample.
  measure(90);
  expect(rates()[0]).toEqual([90, false]);
});

test('recordHeartRate reports a lost monitor once when Bluetooth is turned off', async () => {
  const { emit, calls } = phoneWithMonitors();
  const onLost = vi.fn<() => void>();
  const stop = recordHeartRate(onLost);
  await connectToHrmDevice(strap);
  // Any state other than available is treated as a lost monitor, so the connection is gone before
  // the phone reports it.
  emit(['bleStateChanged', [1]]);
  expect(monitors.read().connected).toBeUndefined();
  emit(['lostConnection']); // only some phones send this event
  expect(onLost).toHaveBeenCalledExactlyOnceWith(strap);
  emit(['bleStateChanged', [2]]);
  // Losing the connection doesn't forget the last paired monitor, so it can be connected again.
  // The listener is still registered, which starts the measurement anew.
  await autoConnectLastPairedHrm();
  expect(monitors.read().connected).toEqual(strap);
  expect(calls.at(-1)).toBe('subscribeHeartRate');
  stop();
});

test('subscribeToHeartRate retries once if the monitor fails to start measuring', async () => {
  vi.useFakeTimers();
  // Only the first call throws. The second one, a second later, succeeds.
  const subscribeHeartRate = vi.fn<() => void>().mockImplementationOnce(() => {
    throw new Error('Busy');
  });
  const { emit } = phoneWithMonitors({ subscribeHeartRate });
  const stop = recordHeartRate(() => {});
  await connectToHrmDevice(strap);
  await vi.advanceTimersByTimeAsync(1_000);
  expect(subscribeHeartRate).toHaveBeenCalledTimes(2);
  emit(['onNewHeartRate', 120]);
  expect(rates()).toEqual([[120, false]]);
  stop();
});

test('connectToHrmDevice ignores a second tap, and gives up after a timeout', async () => {
  vi.useFakeTimers();
  const never = () => new Promise(() => {});
  const { calls } = phoneWithMonitors({ connectToDevice: never, disconnect: never });
  // The handler is attached at once, so the rejection is never unhandled while the timers advance.
  // It also turns the error into text for the check below.
  const attempt = connectToHrmDevice(strap).catch(String);
  // The strap is already connecting, so this call resolves without reaching the phone.
  await connectToHrmDevice(strap);
  // Neither method answers, so the limit of 10 seconds passes twice: once for connecting and once
  // for the disconnect that follows.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(await attempt).toContain('Failed to connect');
  expect(calls).toEqual(['connectToDevice', 'disconnect']);
  expect(monitors.read().connecting).toBeUndefined();
  expect(selectFromStore((state) => state.pairedHRMDevices)).toBeUndefined();
});

test('connectToHrmDevice cancels a pending attempt when the member taps another monitor', async () => {
  // The strap never answers, while the band gets `false` back and so connects immediately.
  const connectToDevice = ([id]: readonly string[]) => id === strap.id && new Promise(() => {});
  const { calls } = phoneWithMonitors({ connectToDevice });
  const attempt = connectToHrmDevice(strap);
  // The attempt must have reached the phone before the next tap. Otherwise it would be aborted
  // earlier, and the first `connectToDevice` would be missing from the calls.
  await waitFor(() => expect(calls).toHaveLength(1));
  await connectToHrmDevice(band);
  // A cancelled attempt resolves instead of rejecting, so the member sees no error for a monitor
  // they gave up on.
  await attempt;
  expect(calls).toEqual(['connectToDevice', 'disconnect', 'connectToDevice']);
  expect(monitors.read()).toMatchObject({ connected: band, connecting: undefined });
});

test('removeHrmDevice disconnects the monitor and removes it from the store', async () => {
  const { calls } = phoneWithMonitors();
  await connectToHrmDevice(band);
  await connectToHrmDevice(strap);
  await removeHrmDevice(strap);
  expect(calls.at(-1)).toBe('disconnect');
  // The last monitor is cleared and not replaced by the band, although the band is still paired.
  expect(selectFromStore((state) => state.lastPairedHRMDevice)).toBeUndefined();
  expect(selectFromStore((state) => state.pairedHRMDevices)).toEqual([band]);
  await expect(disconnectHrmDevice()).rejects.toThrow('No device to disconnect from');
});

test('scanForMonitors stops when Bluetooth is turned off, and continues when it is turned on again', async () => {
  // The phone refuses to stop scanning. The state must be reset all the same, so it is changed
  // before the phone is called.
  const { emit } = phoneWithMonitors({ stopScanning: () => Promise.reject(new Error('Off')) });
  // Without a known Bluetooth state, `scanForMonitors` would only remember that a scan is wanted
  // and not start it.
  await checkBluetooth();
  const stop = scanForMonitors();
  await waitFor(() => expect(monitors.read().isScanning).toBe(true));
  // The id is already in the list, so the entry is replaced at its position: two monitors remain,
  // the second with its new name.
  emit(['onDeviceDiscovered', ['wristband', 'Beat Band 2']]);
  expect(monitors.read().discovered.map(({ name }) => name)).toEqual([
    'Pulse Strap 9',
    'Beat Band 2',
  ]);
  emit(['bleStateChanged', [1]]);
  expect(monitors.read()).toMatchObject({ isScanning: false, discovered: [] });
  // The scan was never cancelled by its caller, so it resumes without another call of
  // `scanForMonitors`.
  emit(['bleStateChanged', [2]]);
  await waitFor(() => expect(monitors.read().isScanning).toBe(true));
  stop();
  expect(monitors.read()).toMatchObject({ isScanning: false, discovered: [] });
});

test('connectToHrmDevice disconnects a monitor that connects after log-out', async () => {
  let connect = () => {};
  const { calls } = phoneWithMonitors({
    connectToDevice: () => new Promise<void>((resolve) => (connect = resolve)),
  });
  const attempt = connectToHrmDevice(strap);
  // `connect` gets the real resolver only when the phone's method runs. Calling it earlier would
  // do nothing, and the attempt would stay pending.
  await waitFor(() => expect(calls).toContain('connectToDevice'));
  // The session ends while the phone is still connecting. The attempt notices this after the phone
  // answers, and disconnects instead of storing the monitor.
  endSession();
  connect();
  await attempt;
  expect(calls.at(-1)).toBe('disconnect');
  expect(monitors.read().connected).toBeUndefined();
  expect(selectFromStore((state) => state.lastPairedHRMDevice)).toBeUndefined();
});

// In the second row the value takes two bytes, the lower one first: 0x2c is 44, and 0x01 adds 256,
// which makes 300.
test.each([
  { bytes: [0b0000, 72], heartRate: 72 },
  { bytes: [0b0001, 0x2c, 0x01], heartRate: 300 },
  { bytes: [0b0110, 88], heartRate: 88 },
  { bytes: [0b0100, 88], heartRate: 0 }, // no contact with the skin
])('readMeasurement of $bytes is $heartRate', ({ bytes, heartRate }) => {
  expect(readMeasurement(new DataView(new Uint8Array(bytes).buffer))).toBe(heartRate);
});

// For 130, the boundaries 100 and 120 lie below it, so the zone is 2, and (130 - 120) / 20 fills
// half of it. 120 lies on a boundary and stays in zone 1. For 190, the last zone ends at the
// maximum heart rate: (190 - 180) / (200 - 180) is 0.5.
test.each([
  { heartRate: 130, zone: 2, parts: [1, 0.5, 0, 0, 0] },
  { heartRate: 120, zone: 1, parts: [1, 0, 0, 0, 0] },
  { heartRate: 190, zone: 5, parts: [1, 1, 1, 1, 0.5] },
])('heartRateZoneOf $heartRate is $zone', ({ heartRate, zone, parts }) => {
  const zones = { heartRateZoneBoundaries: [100, 120, 140, 160, 180], maxHeartRate: 200 };
  expect(heartRateZoneOf(heartRate, zones.heartRateZoneBoundaries)).toBe(zone);
  expect(zoneParts(heartRate, zones)).toEqual(parts);
});

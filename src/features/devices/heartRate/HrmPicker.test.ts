import { act } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { openFromOutside } from '#design/layer/openDialog.ts';
import { goTo } from '#navigation/navigator.ts';
import { storeActions } from '#store/appStore.ts';
import { heartRateMonitor } from '../../../../standin/phone/heartRateMonitor.ts';
import { permissions } from '../../../../standin/phone/permissions.ts';
import type { PlayedChannel } from '../../../../standin/phone/playPhone.ts';
import { playPhone } from '../../../../standin/phone/playPhone.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';
import { followHeartRate, monitors } from './monitors.ts';

async function openWorkout() {
  const app = await openScreen(
    'workoutDetails',
    { workoutId: '82d6754c-9090-4fb4-99f1-4722245d7946' },
    { as: 'active-member' },
  );
  storeActions().updateFeatureFlag({ flag: 'mobile_hrm_and_aw', isOn: true });
  return app;
}

const withMethods = (channel: PlayedChannel, methods: PlayedChannel['methods']): PlayedChannel => ({
  ...channel,
  methods: { ...channel.methods, ...methods },
});

test('HrmDevicePicker connects, disconnects and removes a monitor', async () => {
  vi.stubGlobal('wexalHost', playPhone([heartRateMonitor(), permissions()]));
  const app = await openWorkout();
  await app.tap('Heart rate monitor not connected');
  await app.see('Location is Needed');
  await app.tap('Continue');
  await app.tap('Pulse Strap 9');
  await app.see('Paired devices');
  await app.see('HRM Connected');
  await app.tap('Pulse Strap 9');
  await app.dontSee('HRM Connected');
  await app.tap('Remove Pulse Strap 9');
  await app.tap('Remove');
  await app.dontSee('Paired devices');
  expect(await app.see('Pulse Strap 9')).toBeVisible();
});

test('HrmDevicePicker stops the scan while another page covers it', async () => {
  vi.stubGlobal('wexalHost', playPhone([heartRateMonitor(), permissions()]));
  const app = await openWorkout();
  await app.tap('Heart rate monitor not connected');
  await app.tap('Continue');
  await app.see('Pulse Strap 9');
  expect(monitors.read().isScanning).toBe(true);
  await openFromOutside(() => goTo('help', {}));
  await expect.poll(() => monitors.read().isScanning).toBe(false);
  app.back();
  await app.see('Pulse Strap 9');
  expect(monitors.read().isScanning).toBe(true);
});

const refusing = withMethods(permissions(), { request: () => 'permanentlyDenied' });
const sleepingMonitors = withMethods(heartRateMonitor(), { checkBleAvailable: () => [1] });

test.each([
  {
    why: 'not permitted',
    phone: [heartRateMonitor(), refusing],
    told: 'Allow Bluetooth permission',
  },
  {
    why: 'off',
    phone: [sleepingMonitors, permissions(['location'])],
    told: 'Bluetooth needs to be enabled',
  },
  { why: 'not supported', phone: undefined, told: 'No Bluetooth here' },
])('openHrmPicker shows a message if Bluetooth is $why', async ({ phone, told }) => {
  vi.stubGlobal('wexalHost', phone && playPhone(phone));
  const app = await openWorkout();
  await app.tap('Heart rate monitor not connected');
  expect(await app.see(told)).toBeVisible();
});

test('openHrmPicker does not scan if the member closes the dialog about the location permission', async () => {
  const startScanning = vi.fn<() => void>();
  const phone = [withMethods(heartRateMonitor(), { startScanning }), permissions()];
  vi.stubGlobal('wexalHost', playPhone(phone));
  const app = await openWorkout();
  await app.tap('Heart rate monitor not connected');
  await app.see('Location is Needed');
  await app.tap('Close');
  await app.dontSee('Location is Needed');
  await app.dontSee('Available devices');
  expect(startScanning).not.toHaveBeenCalled();
});

/** Mocks a browser with one monitor nearby. */
function browserWithMonitor() {
  const measurement = Object.assign(new EventTarget(), {
    value: new DataView(new Uint8Array([0, 95]).buffer),
    startNotifications: async () => {},
    stopNotifications: async () => {},
  });
  const server = {
    getPrimaryService: async () => ({ getCharacteristic: async () => measurement }),
  };
  const gatt = { connect: async () => server, disconnect: () => {} };
  const device = Object.assign(new EventTarget(), { id: 'near', name: 'Near Strap', gatt });
  const requestDevice = vi.fn<() => Promise<unknown>>().mockResolvedValue(device);
  vi.stubGlobal(
    'navigator',
    Object.assign(Object.create(navigator) as Navigator, {
      bluetooth: { getAvailability: async () => true, requestDevice },
    }),
  );
  return { device, measurement, requestDevice };
}

test('HrmDevicePicker opens the list of the browser, and connects the selected monitor', async () => {
  const { device, measurement, requestDevice } = browserWithMonitor();
  const app = await openWorkout();
  await app.tap('Heart rate monitor not connected');
  requestDevice.mockRejectedValueOnce(new DOMException('Cancelled', 'NotFoundError'));
  await app.tap('Find a heart rate monitor');
  await app.dontSee('Paired devices');
  await app.tap('Find a heart rate monitor');
  await app.see('HRM Connected');
  const felt: number[] = [];
  const stop = followHeartRate({ onValue: ({ heartRate }) => felt.push(heartRate) });
  const measureAndLose = () => {
    measurement.dispatchEvent(new Event('characteristicvaluechanged'));
    device.dispatchEvent(new Event('gattserverdisconnected'));
  };
  act(measureAndLose);
  await app.dontSee('HRM Connected');
  await app.tap('Near Strap');
  await app.see('HRM Connected');
  act(measureAndLose);
  expect(felt).toEqual([95, 0, 95, 0]);
  stop();
});

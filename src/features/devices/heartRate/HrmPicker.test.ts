/*
 * Tests the picker through the page of a workout, starting with a tap on the status bar. Each test
 * first stubs the phone's host or the browser's `navigator`, then opens the page, because the bar
 * tries to connect the last monitor as soon as it is mounted. What the member sees is checked on
 * the screen, while the state of the scan is read from the shared `monitors` store.
 */
import { act } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { openFromOutside } from '#design/layer/openDialog.ts';
import { goTo } from '#navigation/navigator.ts';
import { storeActions } from '#store/appStore.ts';
import { ON_THE_GO_WORKOUT } from '../../../../mock-server/data/catalogue/workouts.ts';
import { mockHeartRateMonitor } from '../../../../mock-server/phone/heartRateMonitor.ts';
import type { MockChannel } from '../../../../mock-server/phone/mockHost.ts';
import { createMockHost } from '../../../../mock-server/phone/mockHost.ts';
import { mockPermissions } from '../../../../mock-server/phone/permissions.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';
import { monitors, subscribeToHeartRate } from './monitors.ts';

/**
 * Stub the host before calling this, because rendering the page already uses it. The bar that the
 * tests tap is looked for only after the feature flag is on.
 */
async function openWorkout() {
  const app = await renderScreen(
    'workoutDetails',
    { workoutId: ON_THE_GO_WORKOUT },
    { as: 'active-member' },
  );
  storeActions().updateFeatureFlag({ flag: 'mobile_hrm_and_aw', isOn: true });
  return app;
}

/**
 * The given methods replace those of the same name, and everything else in the channel stays as it
 * was.
 */
const withMethods = (channel: MockChannel, methods: MockChannel['methods']): MockChannel => ({
  ...channel,
  methods: { ...channel.methods, ...methods },
});

/**
 * The scan starts and stops asynchronously, so tests poll this value instead of reading it once.
 */
const isScanning = () => monitors.read().isScanning;

test('HrmDevicePicker connects, disconnects and removes a monitor', async () => {
  vi.stubGlobal('wexalHost', createMockHost([mockHeartRateMonitor(), mockPermissions()]));
  const app = await openWorkout();
  await app.tap('Heart rate monitor not connected');
  await app.see('Location is Needed');
  await app.tap('Continue');
  await app.tap('Pulse Strap 9');
  await app.see('Paired devices');
  await app.see('HRM Connected');
  // The second tap on the same row disconnects. The monitor stays paired, which is why its remove
  // button is still there for the next step.
  await app.tap('Pulse Strap 9');
  await app.dontSee('HRM Connected');
  await app.tap('Remove Pulse Strap 9');
  await app.tap('Remove');
  await app.dontSee('Paired devices');
  // The scan still knows the monitor, so after its removal it moves from the paired section to the
  // available one.
  expect(await app.see('Pulse Strap 9')).toBeVisible();
});

test('HrmDevicePicker stops the scan while another page covers it', async () => {
  vi.stubGlobal('wexalHost', createMockHost([mockHeartRateMonitor(), mockPermissions()]));
  const app = await openWorkout();
  await app.tap('Heart rate monitor not connected');
  await app.tap('Continue');
  await app.see('Pulse Strap 9');
  await expect.poll(isScanning).toBe(true);
  // The picker stays open beneath the new page, so going back must start the scan again without
  // another tap on the bar.
  await openFromOutside(() => goTo('help', {}));
  await expect.poll(isScanning).toBe(false);
  app.back();
  await expect.poll(isScanning).toBe(true);
  await app.see('Pulse Strap 9');
  await expect.poll(isScanning).toBe(true);
});

test('the picker keeps its monitors while it fades out', async () => {
  vi.stubGlobal('wexalHost', createMockHost([mockHeartRateMonitor(), mockPermissions()]));
  const app = await openWorkout();
  await app.tap('Heart rate monitor not connected');
  await app.tap('Continue');
  await app.see('Pulse Strap 9');
  const picker = document.querySelector('dialog[open]')!;
  // The promise runs its callback immediately, so `endFade` is the real resolver before the dialog
  // is closed.
  let endFade = () => {};
  const finished = new Promise<void>((resolve) => (endFade = resolve));
  // An animation that doesn't finish until `endFade` is called holds the dialog in its fade.
  vi.spyOn(picker, 'getAnimations').mockReturnValue([{ finished } as never]);
  app.back();
  await expect.poll(() => picker.hasAttribute('open')).toBe(false);
  // Stopping the scan clears the discovered monitors, so the name would be gone if the scan had
  // stopped at the start of the fade.
  expect(picker.textContent).toContain('Pulse Strap 9');
  endFade();
  await expect.poll(isScanning).toBe(false);
});

/**
 * `askForBluetooth` gives up at the first permission that isn't granted, so this phone doesn't get
 * as far as the question about the location.
 */
const refusing = withMethods(mockPermissions(), { request: () => 'permanentlyDenied' });
const sleepingMonitors = withMethods(mockHeartRateMonitor(), { checkBleAvailable: () => [1] });

test.each([
  [
    'not permitted',
    { phone: [mockHeartRateMonitor(), refusing], message: 'Allow Bluetooth permission' },
  ],
  [
    'off',
    {
      phone: [sleepingMonitors, mockPermissions(['location'])],
      message: 'Bluetooth needs to be enabled',
    },
  ],
  ['not supported', { phone: undefined, message: 'Bluetooth Not Available' }],
])('openHrmPicker shows a message if Bluetooth is %s', async (_, { phone, message }) => {
  // In the last case `phone` is undefined, so the page runs without any host.
  vi.stubGlobal('wexalHost', phone && createMockHost(phone));
  const app = await openWorkout();
  await app.tap('Heart rate monitor not connected');
  expect(await app.see(message)).toBeVisible();
});

test('openHrmPicker does not scan if the member closes the dialog about the location permission', async () => {
  // The spy replaces the phone's own method, so a scan started by any route would be noticed.
  const startScanning = vi.fn<() => void>();
  const phone = [withMethods(mockHeartRateMonitor(), { startScanning }), mockPermissions()];
  vi.stubGlobal('wexalHost', createMockHost(phone));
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
  // Stands in for the characteristic that the browser reads. The second byte, 95, is the heart
  // rate that the test expects for each event.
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
  // `bluetooth` is set on an object derived from the real `navigator`, which itself stays
  // unchanged.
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
  // The first request fails as it does when the member closes the browser's list, and later
  // requests return the monitor again. The cancelled one must not leave a paired monitor behind.
  requestDevice.mockRejectedValueOnce(new DOMException('Cancelled', 'NotFoundError'));
  await app.tap('Find Heart Rate Monitor');
  await app.dontSee('Paired devices');
  await app.tap('Find Heart Rate Monitor');
  await app.see('HRM Connected');
  const heartRates: number[] = [];
  const stop = subscribeToHeartRate({ onValue: ({ heartRate }) => heartRates.push(heartRate) });
  const measureAndLose = () => {
    measurement.dispatchEvent(new Event('characteristicvaluechanged'));
    device.dispatchEvent(new Event('gattserverdisconnected'));
  };
  // The events change the store outside of React's own handlers, so `act` makes sure that the
  // screen is updated before the next step.
  act(measureAndLose);
  await app.dontSee('HRM Connected');
  await app.tap('Near Strap');
  await app.see('HRM Connected');
  act(measureAndLose);
  // Each round gives the measured 95, then the 0 that is published when the connection is lost.
  // The second 95 shows that the same subscription goes on after reconnecting.
  expect(heartRates).toEqual([95, 0, 95, 0]);
  stop();
});

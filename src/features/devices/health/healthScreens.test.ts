/*
 * Runs the health screens against a simulated phone and server. A test installs a mock host with
 * the phone's methods, renders a screen as a signed-in member, taps through it and checks the
 * visible text along with the connection flag in the store. The host has to be in place before the
 * screen is rendered, because the screen asks it for availability and permissions as soon as it
 * loads.
 */
import { act } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { selectFromStore } from '#store/appStore.ts';
import { appleHealth, mockHealthStore } from '../../../../mock-server/phone/healthStore.ts';
import { createMockHost } from '../../../../mock-server/phone/mockHost.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

const member = { as: 'active-member' };
const isConnected = () => selectFromStore((state) => state.appDetails.connectedToHealthApp);

/**
 * Installs a phone whose methods are the mock health store's, with those given here taking
 * precedence. Returns the merged methods, so a test can also call them directly as if something
 * outside the app had acted.
 */
function phoneWith(played: Readonly<Record<string, (args: never) => unknown>>) {
  const store = mockHealthStore();
  const methods = { ...store.methods, ...played };
  vi.stubGlobal('wexalHost', createMockHost([{ ...store, methods }]));
  return methods;
}

test('ConnectToHealthConnectScreen connects, shows missing permissions, and disconnects', async () => {
  const methods = phoneWith({});
  const app = await renderScreen('connectToHealthConnect', {}, member);
  await app.tap('Connect');
  await app.see('CONNECTED');
  expect(isConnected()).toBe(true);
  await app.dontSee('Reconnect');
  methods['requestPermissions']!([[[0, 2]]] as never); // simulates a change in the phone's settings
  // The page doesn't notice the changed permissions by itself. This event stands for the return to
  // the app, which reloads them and makes the reconnect button appear.
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
  await app.see('Reconnect');
  await app.tap('Disconnect');
  await app.see(/^Connect Wexal to Health Connect/);
});

test('ConnectToHealthConnectScreen opens Health Connect after two unsuccessful requests', async () => {
  const openHealthConnect = vi.fn<() => void>();
  // Does nothing, so the granted permissions stay as they were and each request counts as
  // unsuccessful.
  const requestPermissions = vi.fn<() => void>();
  phoneWith({ openHealthConnect, requestPermissions });
  const app = await renderScreen('connectToHealthConnect', {}, member);
  // Returns the number of times Health Connect was opened. Polling repeats the tap until that
  // number is 1: the first two taps raise the counter of refusals to 2, and the third opens Health
  // Connect.
  const tapAgain = async () => {
    await app.tap('Connect');
    return openHealthConnect.mock.calls.length;
  };
  await expect.poll(tapAgain).toBe(1);
  // Exactly two calls show that the third tap went straight to Health Connect without another
  // request.
  expect(requestPermissions).toHaveBeenCalledTimes(2);
  expect(isConnected()).toBe(false);
});

// The two cases cover different branches of the page: a phone that reports no health store, and no
// stubbed phone at all, where the page explains that the feature needs Android.
test.each([
  { phone: { isAvailable: () => false }, message: /not currently installed/ },
  { phone: undefined, message: /only available on Android phones/ },
])(
  'ConnectToHealthConnectScreen explains that Health Connect is missing: $message',
  async ({ phone, message }) => {
    if (phone) phoneWith(phone);
    const app = await renderScreen('connectToHealthConnect', {}, member);
    expect(await app.see(message)).toBeVisible();
  },
);

test.each([
  { hasAgreed: true, message: 'Wexal activity sent to Apple Health' },
  { hasAgreed: false, message: 'Wexal activity not sent to Apple Health' },
])(
  'ConnectToAppleHealthScreen connects only if the member agrees: $hasAgreed',
  async ({ hasAgreed, message }) => {
    // Both methods give the same answer, so the status that the screen reads after the request
    // matches what the member chose.
    const methods = { requestAuthorization: () => hasAgreed, isConnected: () => hasAgreed };
    const store = appleHealth();
    vi.stubGlobal(
      'wexalHost',
      createMockHost([{ ...store, methods: { ...store.methods, ...methods } }]),
    );
    const app = await renderScreen('connectToAppleHealth', {}, member);
    await app.tap('Connect Apple Health');
    await app.see(message);
    expect(isConnected()).toBe(hasAgreed);
  },
);

test('ConnectToAppleHealthScreen deletes the activities of other apps', async () => {
  const app = await renderScreen('connectToAppleHealth', {}, member);
  await app.tap('Delete all activities sent to Wexal');
  // The first attempt fails on purpose, to show that the member sees an error and can start the
  // deletion again from the same button.
  app.server.fail(endpoints.externalActivitiesDeletionRequest, 400);
  await app.tap('Yes, delete');
  await app.see('Something went wrong. Please try again.');
  app.server.reply(endpoints.externalActivitiesDeletionRequest, {}); // the server responds before it deletes the activities
  await app.tap('Delete all activities sent to Wexal');
  await app.tap('Yes, delete');
  await app.see(/Your deletion request was completed \w{3} \d+, \d{4}, \d\d:\d\d[AP]M/);
  await app.see('Other activities not sent to Wexal');
});

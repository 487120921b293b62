import { act } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { selectFromStore } from '#store/appStore.ts';
import { appleHealth, healthStore } from '../../../../standin/phone/healthStore.ts';
import { playPhone } from '../../../../standin/phone/playPhone.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';

const member = { as: 'active-member' };
const isConnected = () => selectFromStore((state) => state.appDetails.connectedToHealthApp);

function phoneWith(played: Readonly<Record<string, (args: never) => unknown>>) {
  const store = healthStore();
  const methods = { ...store.methods, ...played };
  vi.stubGlobal('wexalHost', playPhone([{ ...store, methods }]));
  return methods;
}

test('ConnectToHealthConnectScreen connects, shows missing permissions, and disconnects', async () => {
  const methods = phoneWith({});
  const app = await openScreen('connectToHealthConnect', {}, member);
  await app.tap('Connect');
  await app.see('CONNECTED');
  expect(isConnected()).toBe(true);
  await app.dontSee('Reconnect');
  methods['requestPermissions']!([[[0, 2]]] as never); // simulates a change in the phone's settings
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
  await app.see('Reconnect');
  await app.tap('Disconnect');
  await app.see(/^Connect Wexal to Health Connect/);
});

test('ConnectToHealthConnectScreen opens Health Connect after two unsuccessful requests', async () => {
  const openHealthConnect = vi.fn<() => void>();
  const requestPermissions = vi.fn<() => void>();
  phoneWith({ openHealthConnect, requestPermissions });
  const app = await openScreen('connectToHealthConnect', {}, member);
  const tapAgain = async () => {
    await app.tap('Connect');
    return openHealthConnect.mock.calls.length;
  };
  await expect.poll(tapAgain).toBe(1);
  expect(requestPermissions).toHaveBeenCalledTimes(2);
  expect(isConnected()).toBe(false);
});

test.each([
  { phone: { isAvailable: () => false }, told: /not currently installed/ },
  { phone: undefined, told: /a part of Android phones/ },
])(
  'ConnectToHealthConnectScreen explains that Health Connect is missing: $told',
  async ({ phone, told }) => {
    if (phone) phoneWith(phone);
    const app = await openScreen('connectToHealthConnect', {}, member);
    expect(await app.see(told)).toBeVisible();
  },
);

test.each([
  { answer: true, told: 'Wexal activity sent to Apple Health' },
  { answer: false, told: 'Wexal activity not sent to Apple Health' },
])(
  'ConnectToAppleHealthScreen connects only if the member agrees: $answer',
  async ({ answer, told }) => {
    const methods = { requestAuthorization: () => answer, isConnected: () => answer };
    const store = appleHealth();
    vi.stubGlobal(
      'wexalHost',
      playPhone([{ ...store, methods: { ...store.methods, ...methods } }]),
    );
    const app = await openScreen('connectToAppleHealth', {}, member);
    await app.tap('Connect Apple Health');
    await app.see(told);
    expect(isConnected()).toBe(answer);
  },
);

test('ConnectToAppleHealthScreen deletes the activities of other apps', async () => {
  const app = await openScreen('connectToAppleHealth', {}, member);
  await app.tap('Delete all activities sent to Wexal');
  app.cloud.fail(endpoints.externalActivitiesDeletionRequest, 400);
  await app.tap('Yes, delete');
  await app.see('Something went wrong. Please try again.');
  app.cloud.reply(endpoints.externalActivitiesDeletionRequest, {}); // the server deletes them later
  await app.tap('Delete all activities sent to Wexal');
  await app.tap('Yes, delete');
  await app.see(/Your deletion request was completed \w{3} \d+, \d{4}, \d\d:\d\d[AP]M/);
  await app.see('Other activities not sent to Wexal');
});

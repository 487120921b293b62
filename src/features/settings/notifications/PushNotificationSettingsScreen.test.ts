/*
 * Tests the page with the notification switches: saving, refused changes, a reload that overlaps
 * with a choice, hidden categories and missing permission. Most tests open it through
 * openNotifications, which replaces the permission calls of the push client and registers the
 * device first. Saved choices are checked in the client's tags, where '0' means off.
 */
import { act, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { deviceNotificationStatus } from '#features/devices/personalDevice.ts';
import { registerPushForUser } from '#features/notifications/registration.ts';
import type { NativeHost } from '#host/channel.ts';
import { pushClient } from '#host/push.ts';
import { DBNotificationSettings } from '#models/account/settings.ts';
import { goTo } from '#navigation/navigator.ts';
import { storeActions } from '#store/appStore.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

/**
 * Starts on the help page, so that the device is registered before the settings page opens. That
 * page reports an error for a device without a notification status.
 */
async function openNotifications(isPermitted: boolean, as = 'active-member') {
  vi.spyOn(pushClient, 'hasPermission').mockResolvedValue(isPermitted);
  // Asking is refused in every test that uses this helper. With isPermitted true that doesn't
  // matter, because the page then has no reason to ask.
  vi.spyOn(pushClient, 'requestPermission').mockResolvedValue(false);
  const app = await renderScreen('help', {}, { as });
  await registerPushForUser(as);
  goTo('pushNotificationSettings', {});
  return app;
}

test('PushNotificationSettingsScreen turns off a category, and reverts the switch if saving fails', async () => {
  const app = await openNotifications(true);
  // Only the first change is refused. The second tap on the same switch has to be saved.
  app.server.fail(endpoints.personalDevices, 400);
  await app.tap('Articles');
  await app.see('Could not update settings');
  expect(await screen.findByLabelText(/^Articles/)).toBeChecked();
  await app.tap('Articles');
  await expect.poll(async () => (await pushClient.tags())['blog_notifs']).toBe('0');
  expect(await screen.findByLabelText(/^Articles/)).not.toBeChecked();
});

test('PushNotificationSettingsScreen keeps a choice that was made during a reload', async () => {
  const app = await openNotifications(true);
  await app.see(/^Articles/);
  // Keeps the settings from before the tap as the body of the next answer, which makes that answer
  // outdated once Articles is turned off.
  const { settings } = (await deviceNotificationStatus())!;
  app.server.reply(endpoints.personalDevice, { body: DBNotificationSettings.write(settings) });
  app.server.slow(endpoints.personalDevice, 500, 1);
  // Makes the page reload as if the member had returned to it. The slow request is then under way
  // when the switch is tapped.
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
  await app.tap('Articles');
  await expect.poll(async () => (await pushClient.tags())['blog_notifs']).toBe('0');
  // Waits longer than the delay of 500, so the outdated answer has had time to arrive before the
  // switch is checked again.
  await new Promise((resolve) => setTimeout(resolve, 600));
  expect(await screen.findByLabelText(/^Articles/)).not.toBeChecked();
});

test('PushNotificationSettingsScreen hides social notifications from members of a clinic', async () => {
  const app = await openNotifications(true, 'clinic-member');
  await app.see('Social Activity');
  // The flag changes while the page is open, so the category has to disappear without opening the
  // page again.
  storeActions().setFeatureFlagOverrides(new Map([['mobile_healthcare_clinic_account', true]]));
  await app.dontSee('Social Activity');
  await app.see('Articles');
});

test('PushNotificationSettingsScreen explains in browsers that only phones get notifications', async () => {
  const app = await renderScreen('help', {}, { as: 'active-member' });
  vi.stubEnv('VITE_WEXAL_PROD', 'https://api.example.org');
  goTo('pushNotificationSettings', {});
  // This explanation is the page's empty content, shown when the push client says that it isn't
  // available.
  await app.see(/^Notifications are only sent to phones/);
});

test('PushNotificationSettingsScreen disables all switches without the permission of the phone', async () => {
  const app = await openNotifications(false);
  await app.tap('Turn On Notifications');
  await app.see(/^Your browser blocks notifications/);
  // The switches show off here whatever the loaded settings say, because a switch without
  // permission can't have an effect.
  for (const one of screen.getAllByRole('switch')) {
    expect(one).toBeDisabled();
    expect(one).not.toBeChecked();
  }
  const call = vi.fn<NativeHost['call']>(async () => null);
  // Stands in for the phone's native shell. The same refusal now has to open the phone's settings
  // instead of showing the message about the browser.
  vi.stubGlobal('wexalHost', { call, answer: () => {}, listen: () => () => {} });
  await app.tap('Turn On Notifications');
  const settings = ['com.wexal.mobile/settings', 'open', { page: 'app' }];
  await expect.poll(() => call.mock.calls).toContainEqual(settings);
});

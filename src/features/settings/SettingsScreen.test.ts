/*
 * Opens the settings from the app's start page as different members, and checks which rows they
 * see and where these lead.
 */
import { expect, test } from 'vitest';
import { storeActions } from '#store/appStore.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

async function openSettings(as: string) {
  const app = await renderScreen('app', {}, { as });
  // Set once the app is rendered, but before the settings open.
  storeActions().setFeatureFlagOverrides(new Map([['mobile_healthcare_clinic_account', true]]));
  await app.tap('Settings');
  // Waits for a row, so that the checks for absent rows don't run against a page that is still
  // empty.
  await app.see('Body & Health');
  return app;
}

test('SettingsScreen hides social settings from members of a clinic', async () => {
  const app = await openSettings('clinic-member');
  await app.see('Push Notifications');
  await app.dontSee('Social Privacy');
  await app.dontSee('View Public Profile');
});

test('SettingsScreen logs the member out, or explains why it can’t', async () => {
  const app = await openSettings('active-member');
  await app.see('Social Privacy');
  await app.dontSee('Developer Tools');
  // The failed attempt must leave the member signed in, as the same row is tapped again once the
  // phone is online.
  app.setOnline(false);
  await app.tap('Log Out');
  await app.see('No Internet connection');
  await app.tap('OK');
  app.setOnline(true);
  await app.tap('Log Out');
  expect((await app.seePage('loginSplash')).name).toBe('loginSplash');
});

test('SettingsScreen leads developers to the gallery of controls', async () => {
  const app = await openSettings('active-member');
  // The settings are already open here, so the new row has to appear without reopening them.
  storeActions().setFeatureFlagOverrides(new Map([['mobile_developer_tools', true]]));
  // The order matters: each row is on the page that the one before it opens.
  for (const row of ['Developer Tools', 'Design System', 'Typography']) await app.tap(row);
  expect(await app.see('Headlines')).toBeVisible();
});

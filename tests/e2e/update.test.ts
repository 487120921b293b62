import { endpoints } from '#api/endpoints.ts';
import type { MockServer } from '../../mock-server/mockServer.ts';
import type { AppOnPhone } from './app.ts';
import { expect, goOffline, setHidden, test } from './app.ts';

/** Returns the required version. Changing this object changes the next responses. */
function requiredVersion(mockServer: MockServer) {
  const body = { major: 0, minor: 0, patch: 0 };
  mockServer.reply(endpoints.minimumSupportedVersion, { body }, Infinity);
  return body;
}

const recommendVersion = ({ page }: AppOnPhone, version: string) =>
  page.request.post(`/cloud/outside/flags/mobile_soft_version_requirement/${version}`);

async function leaveAndReturn({ page }: AppOnPhone): Promise<void> {
  await setHidden(page, true);
  await setHidden(page, false);
}

test('a recommended update can be dismissed', async ({ app }) => {
  await recommendVersion(app, '99.0.0');
  await app.open('help', { as: 'active-member' });
  await expect(app.text('Update Recommended')).toBeVisible();
  await app.button('Close').click();
  await expect(app.text('Update Recommended')).toBeHidden();
  await expect(app.page).toHaveURL('/app/help');
});

test('a required update replaces a recommended one, and cannot be dismissed', async ({
  app,
  mockServer,
}) => {
  const required = requiredVersion(mockServer);
  await recommendVersion(app, '99.0.0');
  await app.open('help', { as: 'active-member' });
  await expect(app.text('Update Recommended')).toBeVisible();
  required.major = 99;
  await leaveAndReturn(app);
  await expect(app.text('Update Required')).toBeVisible();
  await expect(app.text('Update Recommended')).toBeHidden();
  await expect(app.button('Close')).toBeHidden();

  await app.page.goBack();
  await app.page.keyboard.press('Escape');
  await goOffline(app);
  await leaveAndReturn(app);
  await app.page.context().setOffline(false);
  await expect(app.text('Update Required')).toBeVisible();

  await Promise.all([app.page.waitForEvent('load'), app.button('Update').click()]);
  await expect(app.text('Update Required')).toBeVisible();

  required.major = 0;
  await leaveAndReturn(app);
  await expect(app.text('Update Required')).toBeHidden();
  await expect(app.page).toHaveURL('/app/help');
});

test('a required update also blocks the app before sign-in', async ({ app, mockServer }) => {
  requiredVersion(mockServer).major = 99;
  await app.open('loginSplash', {});
  await expect(app.text('Update Required')).toBeVisible();
});

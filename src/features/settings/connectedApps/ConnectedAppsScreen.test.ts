/*
 * Drives the pages for connected apps in an opened app. One test takes Strava through a failed
 * disconnect, a successful one and a new connection; the other expects an error message when Apple
 * Music is connected in a browser.
 */
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';

/** Stands for the page of the other service, on which the member agrees. */
function agreeElsewhere() {
  // Sends the `state` of the opened link back with the code, as an OAuth redirect does.
  vi.spyOn(window, 'open').mockImplementation((link) => {
    const state = new URL(String(link)).searchParams.get('state');
    new BroadcastChannel('oauth-redirects').postMessage({ state, code: 'agreed' });
    return null;
  });
}

test('Strava is disconnected and connected again', async () => {
  agreeElsewhere();
  const app = await openScreen(
    'connectedApps',
    {},
    {
      as: 'active-member',
      given: ({ world }) => {
        world.members.get('active-member')!.hasStrava = true;
      },
    },
  );
  await app.see('CONNECTED');
  // Makes the first delete fail, so that the error shows; the second attempt below goes through.
  app.cloud.fail(endpoints.wexalStravaAuth, 500, 1, 'delete');
  await app.tap('Strava');
  await app.tap('Disconnect');
  await app.see(/could not be disconnected/);
  await app.tap('OK');

  await app.tap('Strava');
  await app.tap('Disconnect');
  await app.dontSee('CONNECTED');
  await app.tap('Strava');
  await app.see('CONNECTED');
  expect(app.cloud.world.members.get('active-member')!.hasStrava).toBe(true);
});

test('a browser has no Apple Music, and says so', async () => {
  const app = await openScreen('connectToAppleMusic', {}, { as: 'active-member' });
  // Waits until the button is enabled, since a tap before the developer token has loaded would do
  // nothing.
  await expect
    .poll(async () => (await app.control('Connect')).getAttribute('aria-disabled'))
    .toBeNull();
  await app.tap('Connect');
  expect(await app.see('Failed to connect to Apple Music. Please try again.')).toBeVisible();
});

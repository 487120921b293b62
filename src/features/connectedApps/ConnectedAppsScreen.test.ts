import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

/** Simulates the sign-in page of the other service, on which the member agrees. */
function agreeElsewhere() {
  vi.spyOn(window, 'open').mockImplementation((link) => {
    const state = new URL(String(link)).searchParams.get('state');
    new BroadcastChannel('oauth-redirects').postMessage({ state, code: 'agreed' });
    return null;
  });
}

test.each([
  {
    name: 'Strava',
    endpoint: endpoints.wexalStravaAuth,
    method: 'delete',
    connected: { appName: 'Strava', strava: 'true', facebook: 'false' },
  },
  {
    name: 'Facebook Photo',
    endpoint: endpoints.social,
    method: 'put',
    connected: { appName: 'Facebook', strava: 'false', facebook: 'true' },
  },
] as const)('ConnectedAppsScreen connects and disconnects $name', async (service) => {
  const { name, endpoint, method, connected } = service;
  const events: unknown[] = [];
  const stop = trackedEvents.open(({ event, properties }) => {
    if (event === 'appConnected') events.push(properties);
  });
  agreeElsewhere();
  const app = await renderScreen('connectedApps', {}, { as: 'new-member' });
  await app.tap(name);
  await app.see('CONNECTED');
  await expect.poll(() => events).toMatchObject([connected]);
  stop();
  app.server.fail(endpoint, 400, 1, method);
  await app.tap(name);
  await app.tap('Disconnect');
  await app.see(/disconnect/);
  await app.tap('OK');
  await app.see('CONNECTED');
  await app.tap(name);
  await app.tap('Disconnect');
  await app.dontSee('CONNECTED');
  expect(await app.control(name)).toBeEnabled();
});

test.each([
  ['Strava', endpoints.wexalStravaAuth, 'post'],
  ['Facebook Photo', endpoints.social, 'put'],
] as const)(
  'ConnectedAppsScreen shows %s as connected if only the response is lost',
  async (name, endpoint, method) => {
    agreeElsewhere();
    const app = await renderScreen('connectedApps', {}, { as: 'new-member' });
    app.server.lose(endpoint, method);
    await app.tap(name);
    await app.see('CONNECTED');
  },
);

test('ConnectToAppleMusicScreen reports to analytics why the connection failed', async () => {
  const events: unknown[] = [];
  const stop = trackedEvents.open(({ event, properties }) => {
    if (event === 'connectionToAppleMusicFailed') events.push(properties['message']);
  });
  const app = await renderScreen(
    'connectToAppleMusic',
    {},
    { as: 'active-member', prepare: (server) => server.fail(endpoints.appleMusicDevToken, 404) },
  );
  await app.see('Failed to connect to Apple Music. Please try again.');
  expect(events).toEqual(['Failed to fetch Apple Music dev token (404).']);
  stop();
});

test('ConnectToAppleMusicScreen shows an error if the phone returns no token', async () => {
  const app = await renderScreen('connectToAppleMusic', {}, { as: 'active-member' });
  vi.stubGlobal('wexalHost', { call: async () => null });
  await app.tap('Connect');
  await app.see('Failed to connect to Apple Music. Please try again.');
  expect(app.server.requests(endpoints.appleMusicUserToken, 'post')).toEqual([]);
});

test('ConnectToAppleMusicScreen explains that browsers don’t support Apple Music', async () => {
  const app = await renderScreen('connectToAppleMusic', {}, { as: 'active-member' });
  await expect
    .poll(async () => (await app.control('Connect')).getAttribute('aria-disabled'))
    .toBeNull();
  await app.tap('Connect');
  await app.see(/Please use the Wexal app on your phone/);
});

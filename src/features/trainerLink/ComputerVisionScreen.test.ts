/*
 * Runs the camera link screen against a simulated trainer and the mock server, and checks both the
 * page and the shared link state. A helper opens the screen and lets a test prepare the trainer
 * before anything is rendered. The cases cover a successful link, a page that is covered or left
 * meanwhile, failures with a retry, and denied network access. Some checks poll, because the link
 * state can change without a visible sign.
 */
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import * as permissions from '#host/permissions.ts';
import { goTo } from '#navigation/navigator.ts';
import { storeActions } from '#store/appStore.ts';
import type { MockServer } from '../../../mock-server/mockServer.ts';
import { createMockHost } from '../../../mock-server/phone/mockHost.ts';
import { playLink } from '../../../mock-server/trainer/playLink.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { trainerLink } from './linkState.ts';

type Link = ReturnType<typeof playLink>;

/**
 * Opens the screen and returns it with the simulated trainer. The callback gets both the trainer
 * and the server, so a test can turn trainers on or set up failures.
 */
async function openLinkScreen(given: (link: Link, server: MockServer) => void = () => {}) {
  let link: Link | undefined;
  const app = await renderScreen(
    'computerVision',
    { showConnectionError: false },
    {
      as: 'active-member',
      prepare(server) {
        link = playLink(server);
        // The screen may search as soon as it mounts, so the globals must be in place before the
        // render. They are set before the callback, which can therefore replace one, as the test
        // of the phone's settings does with wexalHost.
        for (const [name, value] of Object.entries(link.globals)) vi.stubGlobal(name, value);
        given(link, server);
      },
    },
  );
  return { app, link: link! };
}

test('ComputerVisionScreen connects to the member’s trainer and opens the instructions for the camera', async () => {
  const { app } = await openLinkScreen((link) => {
    // Another member's trainer is turned on first, so taking the first one found would fail the
    // check of the deviceId.
    link.turnOn('new-member', 'of-somebody-else');
    link.turnOn('active-member', '0806-mine');
  });
  await app.see('Great! You’re all set.');
  expect(trainerLink.read()).toMatchObject({
    status: 'connected',
    lastTrainer: { deviceId: '0806-mine' },
  });
  await app.seePage('cvInstructionsAndPermission');
  // The link still exists on this second visit, so the screen shows the success without searching.
  // The single signaler request proves it.
  goTo('computerVision', { showConnectionError: false });
  await app.see('Great! You’re all set.');
  expect(trainerLink.read().status).toBe('connected');
  expect(app.server.requests(endpoints.signalerConnect)).toHaveLength(1);
});

test('ComputerVisionScreen waits for the member to return if the link succeeds while it is covered', async () => {
  const { app } = await openLinkScreen((link) => link.turnOn('active-member', 'mine'));
  await app.see('Searching for your Wexal');
  // Covers the screen before the link is made, so the success arrives while the page isn't on top.
  goTo('help', {});
  await expect.poll(() => trainerLink.read().status).toBe('connected');
  await new Promise((resolve) => setTimeout(resolve, 2_500)); // longer than the success is shown
  await app.seePage('help');
  app.back();
  await app.see('Great! You’re all set.');
  await app.seePage('cvInstructionsAndPermission');
  expect(trainerLink.read().status).toBe('connected');
});

test('ComputerVisionScreen opens the next page if the member returns before the phone has responded to the camera request', async () => {
  // Keeps the camera requests pending until the test answers them, so that the member can leave
  // and return in between.
  const answers: ((status: 'granted') => void)[] = [];
  vi.spyOn(permissions, 'requestPermissionStatus').mockImplementation((permission) =>
    permission === 'camera'
      ? new Promise((resolve) => answers.push(resolve))
      : Promise.resolve('granted'),
  );
  const { app } = await openLinkScreen((link) => link.turnOn('active-member', 'mine'));
  // With the terms accepted and the camera marked as connected before, the next page is the camera
  // instead of the instructions.
  storeActions().acceptTermsAndConditionsForCV(true);
  await saveSeenFlag('hasConnectedVisionCamera');
  await expect.poll(() => answers).toHaveLength(1);
  goTo('help', {});
  await app.see('Customer Support');
  app.back();
  // The return has started a second request while the first is still open. Both are granted below,
  // but the first belongs to an earlier stay on the page and must not navigate.
  await expect.poll(() => answers).toHaveLength(2);
  for (const answer of answers) answer('granted');
  await app.seePage('cvCamera');
});

test('ComputerVisionScreen stops the search when the member leaves', async () => {
  // No trainer is turned on, so the search is still running when the member goes back.
  const { app } = await openLinkScreen();
  await app.see('Searching for your Wexal');
  await expect.poll(() => trainerLink.read().discovery).toBe('inProgress');
  app.back();
  await expect.poll(() => trainerLink.read().discovery).toBe('stopped');
});

test('ComputerVisionScreen offers a retry after a failed search or connection', async () => {
  const { app, link } = await openLinkScreen((played, server) => {
    played.turnOn('active-member', 'mine');
    // The two failures come one after the other: the token request ends the first search, and the
    // throwing createOffer then breaks the connection that follows the first retry.
    server.fail(endpoints.webSocketToken, 400);
    played.results['createOffer'] = () => {
      throw new Error('No camera');
    };
  });
  await app.see('Wexal Not Found');
  await app.tap('Search Again');
  await app.see('We could not connect to your Wexal');
  // Repairs the offer, so the second retry can succeed.
  link.results['createOffer'] = () => 'offer';
  await app.tap('Try Again');
  await app.see('Great! You’re all set.');
});

test('ComputerVisionScreen opens the phone’s settings if local network access is denied', async () => {
  const open = vi.fn<() => void>();
  // This phone refuses the permission for good, so asking again is no use and OK has to lead to
  // the settings of the app.
  const phone = createMockHost([
    { name: 'com.wexal.mobile/permissions', methods: { request: () => 'permanentlyDenied' } },
    { name: 'com.wexal.mobile/settings', methods: { open } },
  ]);
  const { app } = await openLinkScreen(() => vi.stubGlobal('wexalHost', phone));
  await app.see('Grant Local Network Access');
  await app.tap('OK');
  await app.seePage('notFound'); // a page that was opened by URL has no page below it
  expect(open).toHaveBeenCalledWith({ page: 'app' });
});

/*
 * Signs sample members in to a mock server and checks which pages are open after each of the two
 * ways to continue. The server and the navigation stack are shared by the cases, so the server is
 * reset before each one.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { runTask } from '#design/hooks/runTask.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { goTo } from '#navigation/navigator.ts';
import { storeActions } from '#store/appStore.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { continueFromVerifyAccount, continueTo } from './emailVerification.ts';

const server = createMockServer();
const openPages = () => currentStack().pages.map(({ name }) => name);

beforeEach(() => {
  server.reset();
  vi.stubGlobal('fetch', mockFetch(server));
});
afterAll(() => storeActions().purge());

// Only the first payload adds a page above the home tab. '{}' has no type, '[1]' is valid JSON but
// no object, and the last one can't be parsed.
test.each([
  ['{"type":"goalSettingNotification"}', ['app', 'primaryGoal']],
  ['{}', ['app']],
  ['[1]', ['app']],
  ['{"type":', ['app']],
])('continueTo with the notification %s opens %j', async (deepLinkPayload, pages) => {
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  continueTo({ deepLinkPayload });
  expect(openPages()).toEqual(pages);
});

// The third case has a verified member, but a failed reload counts as not verified.
test.each([
  ['active-member', 200, 'app'],
  ['unverified-member', 200, 'emailVerification'],
  ['active-member', 500, 'emailVerification'],
])(
  'continueFromVerifyAccount for %s after a response with status %i opens %s',
  async (member, status, page) => {
    await signInWithPassword(`${member}@wexal.test`, 'wexal-sample');
    goTo('signUpWelcome', {});
    // Set after the sign-in, so that the failure can only hit the reload.
    if (status !== 200) server.fail(endpoints.userInfo, status);
    await runTask(continueFromVerifyAccount);
    expect(openPages()).toEqual([page]);
  },
);

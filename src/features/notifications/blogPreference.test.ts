/*
 * Checks against a mock server which blog preference is sent for a device, given the preferences
 * it already has.
 */
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { pushClient } from '#host/push.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { ensureBlogNotificationPreference } from './blogPreference.ts';

/**
 * Has no blogNotifs field, which is the state in which a value gets sent.
 */
const none = {
  postWorkoutNotifs: false,
  reminderNotifs: false,
  productUpdateNotifs: false,
  socialNotifs: false,
};

// The value sent is true if reminders or social notifications are on. An existing choice, even
// false, sends nothing.
test.each([
  [none, [false]],
  [{ ...none, reminderNotifs: true }, [true]],
  [{ ...none, socialNotifs: true }, [true]],
  [{ ...none, reminderNotifs: true, blogNotifs: false }, []],
])('ensureBlogNotificationPreference for %o sends %o', async (body, sent) => {
  // The stub must be in place before signing in, so that requests reach the mock server.
  const server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  await pushClient.login('active-member');
  server.reply(endpoints.personalDevice, { body });
  await ensureBlogNotificationPreference();
  const requests = server.requests(endpoints.personalDevices).map((request) => request.body);
  // Array lengths must match, so an empty list demands that no request was made.
  expect(requests).toMatchObject(sent.map((blogNotifs) => ({ blogNotifs })));
});

/*
 * Tests how a signed-in member's device is registered with the push service and with the app's own
 * server. Both sides are checked: the tags in `pushClient`, and the requests that reached the mock
 * server. Each test starts with a new server and a fresh sign-in. The later tests control failures
 * and the order of responses by hand, because registrations can be repeated and can overlap.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import {
  deviceNotificationStatus,
  setNotificationPreference,
} from '#features/devices/personalDevice.ts';
import { pushClient } from '#host/push.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import type { MockServer } from '../../../mock-server/mockServer.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { createMockHost } from '../../../mock-server/phone/mockHost.ts';
import { push } from '../../../mock-server/phone/push.ts';
import { registerPushForUser, signOutOfPush, syncPushUser } from './registration.ts';

let server: MockServer;

beforeEach(async () => {
  server = createMockServer();
  // Must come before the sign-in, which already sends requests to the mock server.
  vi.stubGlobal('fetch', mockFetch(server));
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
});

test('registerPushForUser registers the device with both servers, and keeps categories that are turned off', async () => {
  // The member refuses the permission here; the device is registered all the same.
  const requestPermission = vi.spyOn(pushClient, 'requestPermission').mockResolvedValue(false);
  // Set before the registration, which must fill in the missing tags without overwriting this "0".
  await pushClient.setTags({ post_workout_notifs: '0' });
  await registerPushForUser('active-member');
  // The repeated call must leave the tags as they are and must not ask for the permission again.
  await registerPushForUser('active-member');
  expect(await pushClient.tags()).toEqual({
    post_workout_notifs: '0',
    enabled_streak_reminder: '1',
    product_update_notifs: '1',
    social_notifs: '1',
    blog_notifs: '1',
    logged_in: '1',
  });
  const [request] = server.requests(endpoints.personalDevices);
  expect(request?.body).toMatchObject({
    userId: 'active-member',
    deviceId: pushClient.subscriptionId(),
    loggedIn: true,
  });
  expect(requestPermission).toHaveBeenCalledTimes(1);

  // A changed preference has to arrive in both places, the tag and the status of the device.
  expect(await setNotificationPreference('chatbotNotifs', false)).toBe(true);
  expect((await pushClient.tags())['chatbot_notifs']).toBe('0');
  expect((await deviceNotificationStatus())?.settings.chatbotNotifs).toBe(false);
});

test('registerPushForUser registers a phone through its native shell, which reports taps', async () => {
  const phone = push();
  vi.stubGlobal('wexalHost', createMockHost(phone.channels));
  syncPushUser(); // its listener is also called for the sign-in
  await registerPushForUser('active-member');
  await expect.poll(() => pushClient.tags()).toMatchObject({ logged_in: '1', blog_notifs: '1' });
  const sent = server.requests(endpoints.personalDevices).map(({ body }) => body);
  // Compares the whole list: the listener and the direct call together may send only one request.
  expect(sent).toEqual([expect.objectContaining({ deviceId: 'played-phone', loggedIn: true })]);
  const tapped = vi.fn<(payload: unknown) => void>();
  pushClient.subscribeToTaps(tapped);
  phone.tap({ type: 'chatbotMessage' });
  expect(tapped).toHaveBeenCalledWith({ type: 'chatbotMessage' });
});

test('syncPushUser registers a device when the push service reports it, and retries on the next report', async () => {
  const subscribe = vi.spyOn(pushClient, 'subscribeToUser');
  syncPushUser();
  await pushClient.login('active-member');
  server.fail(endpoints.personalDevices, 400);
  // The first report fails with status 400, so the second sends another request. That one
  // succeeds, so the third sends none and the count stays at 2.
  for (const requests of [1, 2, 2]) {
    // Calls the listener that `syncPushUser` passed to the spy, as if the push service had
    // reported the member.
    subscribe.mock.calls[0]![0](true);
    await expect.poll(() => pushClient.tags()).toHaveProperty('blog_notifs', '1');
    expect(server.requests(endpoints.personalDevices)).toHaveLength(requests);
  }
});

test('The push service gets the last sign-in or log-out, even if its responses arrive out of order', async () => {
  const answers: (() => void)[] = [];
  let owner = '';
  // Keeps each call pending until the test runs its entry in `answers`. Only then does the owner
  // change, so the order of the answers decides who owns the device.
  const answerLater = (member: string) =>
    new Promise<void>((resolve) => {
      answers.push(() => {
        owner = member;
        resolve();
      });
    });
  vi.spyOn(pushClient, 'login').mockImplementation(answerLater);
  vi.spyOn(pushClient, 'logout').mockImplementation(() => answerLater('nobody'));
  const calls = [
    registerPushForUser('active-member'), // still pending
    signOutOfPush(),
    registerPushForUser('new-member'),
  ];
  // All three calls have reached the push service at once, without waiting for each other.
  const [first, second, third] = answers;
  // The sign-in of the new member is answered before the earlier log-out, which therefore wins for
  // now and leaves the owner as "nobody".
  third!();
  second!();
  expect(owner).toBe('nobody');
  // A fourth call has to follow, which repeats the last sign-in and corrects the owner.
  await expect.poll(() => answers.length).toBe(4);
  answers[3]!();
  expect(owner).toBe('new-member');
  // The oldest answer arrives last and makes "active-member" the owner, so a fifth call must
  // correct it again.
  first!();
  await expect.poll(() => answers.length).toBe(5);
  answers[4]!();
  expect(owner).toBe('new-member');
  await Promise.all(calls); // otherwise they would affect the next test
});

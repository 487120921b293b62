/*
 * Drives the screen as a member would, against a mock server, and checks the search by name and
 * the ways to reach contacts and Facebook. The tests replace `navigator.contacts`, `window.open`
 * or the host of the phone to play the answers that a member or a phone could give. What the app
 * sent is checked through the server's list of requests.
 */
import { screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { SocialSettings } from '#models/social/member.ts';
import { appStore, storeActions } from '#store/appStore.ts';
import { createMockHost } from '../../../../mock-server/phone/mockHost.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

const open = () => renderScreen('findFriends', {}, { as: 'active-member' });

test('FindFriendsScreen searches for a name if it has at least three characters', async () => {
  const app = await open();
  await app.fill('Username or name', 'ju');
  await app.see('3 or more characters required');
  // The hint appears only after the typing delay, so by now a search for `ju` would have been
  // sent.
  expect(app.server.requests(endpoints.findFriends)).toHaveLength(0);
  await app.fill('Username or name', 'june');
  await app.see('JuneC822');
  await app.fill('Username or name', 'nobody at all');
  await app.see(/We Didn’t Find/);
});

test('FindFriendsScreen offers a retry if some of the contacts could not be checked', async () => {
  const others = Array.from({ length: 1_499 }, (_, index) => `friend-${index}@wexal.test`);
  const emails = ['active-member@wexal.test', ...others]; // the member is one of their own contacts
  // The second contact repeats the first address, so the counts below also show that duplicates
  // are dropped.
  const select = async () => [{ email: emails }, { email: [emails[0]] }];
  Object.assign(navigator, { contacts: { select } });
  const app = await open();
  // Makes the first chunk fail, after which the second isn't sent.
  app.server.fail(endpoints.findFriends, 400);
  await app.tap('Connect');
  await app.tap('Try Again');
  await app.see(/No Contacts/);
  const chunks = app.server
    .requests(endpoints.findFriends)
    .map(({ query }) => query.getAll('email'));
  // The failed attempt sent 1,000 addresses and stopped. The retry sent all 1,500 again, as 1,000
  // and 500.
  expect(chunks.map((chunk) => chunk.length)).toEqual([1_000, 1_000, 500]);
  // `navigator` is shared by the tests of this file, so the fake must not outlive this one.
  Reflect.deleteProperty(navigator, 'contacts');
});

test('FindFriendsScreen can open Facebook again if the member has closed it without a response', async () => {
  const opened = vi.spyOn(window, 'open').mockReturnValue(null);
  const app = await open();
  await app.tap('Connect');
  await expect.poll(() => opened.mock.calls).toHaveLength(1);
  await app.tap('Connect');
  await expect.poll(() => opened.mock.calls).toHaveLength(2);
});

test('FindFriendsScreen offers to connect Facebook again after the token has expired', async () => {
  const app = await renderScreen(
    'findFriends',
    {},
    {
      as: 'active-member',
      prepare: (server) => {
        const socialSettings = SocialSettings.make({ userId: 'active-member', facebookId: '5' });
        // Facebook is asked for the permissions only if there are both an id and a token. Without
        // either, the button would appear anyway and the test would prove nothing about an expired
        // token.
        appStore.replaceState({ ...appStore.getState(), socialSettings });
        storeActions().setFacebookToken('expired');
        server.fail(endpoints.facebookPermissions, 400);
      },
    },
  );
  await app.see('Connect to Facebook');
});

test('FindFriendsScreen opens the phone’s settings if access to contacts or friends is denied', async () => {
  const openSettings = vi.fn<() => void>();
  const always = (answer: string) => ({ status: () => answer, request: () => answer });
  const phone = createMockHost([
    { name: 'com.wexal.mobile/permissions', methods: always('permanentlyDenied') },
    { name: 'com.wexal.mobile/app_tracking', methods: always('denied') },
    { name: 'com.wexal.mobile/settings', methods: { open: openSettings } },
  ]);
  vi.stubGlobal('wexalHost', phone);
  const app = await open();
  await app.tap('Connect');
  await app.see('Grant Contacts Access');
  await app.tap('OK');
  await expect.poll(() => openSettings.mock.calls).toHaveLength(1);
  await app.dontSee('Grant Contacts Access');
  await app.tap('Facebook');
  await app.see('Connect to Facebook');
  // Both tabs stay mounted, so there are two such buttons, and the first belongs to the contacts.
  // `hidden: true` keeps the button of a hidden tab in the result, so that the positions hold.
  const [, connect] = screen.getAllByRole('button', { name: 'Connect', hidden: true });
  await app.user.click(connect!);
  await app.tap('Enable App Tracking');
  // The first call came from the dialog about contacts, the second from the one about tracking.
  await expect.poll(() => openSettings.mock.calls).toHaveLength(2);
  vi.unstubAllGlobals();
});

import { screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { SocialSettings } from '#models/social/member.ts';
import { appStore, storeActions } from '#store/appStore.ts';
import { playPhone } from '../../../../standin/phone/playPhone.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';

const open = () => openScreen('findFriends', {}, { as: 'active-member' });

test('a name is searched for once it is long enough', async () => {
  const app = await open();
  await app.fill('Username or name', 'ju');
  await app.see('3 or more characters required');
  expect(app.cloud.requests(endpoints.findFriends)).toHaveLength(0);
  await app.fill('Username or name', 'june');
  await app.see('JuneC822');
  await app.fill('Username or name', 'nobody at all');
  await app.see(/We Didn’t Find/);
});

test('contacts that could not all be looked for are no success', async () => {
  const others = Array.from({ length: 1_499 }, (_, at) => `friend-${at}@wexal.test`);
  const emails = ['active-member@wexal.test', ...others]; // they have themselves among them, too
  const select = async () => [{ email: emails }, { email: [emails[0]] }];
  Object.assign(navigator, { contacts: { select } });
  const app = await open();
  app.cloud.fail(endpoints.findFriends, 400);
  await app.tap('Connect');
  await app.tap('Try Again');
  await app.see(/No Contacts/);
  const chunks = app.cloud
    .requests(endpoints.findFriends)
    .map(({ query }) => query.getAll('email'));
  expect(chunks.map((chunk) => chunk.length)).toEqual([1_000, 1_000, 500]);
  Reflect.deleteProperty(navigator, 'contacts');
});

test('whoever closes the page of Facebook without an answer can open it again', async () => {
  const opened = vi.spyOn(window, 'open').mockReturnValue(null);
  const app = await open();
  await app.tap('Connect');
  await expect.poll(() => opened.mock.calls).toHaveLength(1);
  await app.tap('Connect');
  await expect.poll(() => opened.mock.calls).toHaveLength(2);
});

test('whoever has connected Facebook long ago can connect it anew', async () => {
  const app = await openScreen(
    'findFriends',
    {},
    {
      as: 'active-member',
      given: (cloud) => {
        const socialSettings = SocialSettings.make({ userId: 'active-member', facebookId: '5' });
        appStore.replaceState({ ...appStore.getState(), socialSettings });
        storeActions().setFacebookToken('expired');
        cloud.fail(endpoints.facebookPermissions, 400);
      },
    },
  );
  await app.see('Connect to Facebook');
});

test('a phone that lets nobody see contacts or friends shows the way to its settings', async () => {
  const openSettings = vi.fn<() => void>();
  const always = (answer: string) => ({ status: () => answer, request: () => answer });
  const phone = playPhone([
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
  const [, connect] = screen.getAllByRole('button', { name: 'Connect', hidden: true });
  await app.user.click(connect!);
  await app.tap('Enable App Tracking');
  await expect.poll(() => openSettings.mock.calls).toHaveLength(2);
  vi.unstubAllGlobals();
});

/*
 * Signs in a member, removes the stored user info and goes to the tabs, so that the member has to
 * be loaded again. The tests then control when and how the server answers, and check which page is
 * shown in the end.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { stopSharing } from '#api/request/sharedReads.ts';
import { change } from '#models/kernel/record.ts';
import { goTo } from '#navigation/navigator.ts';
import { headingIdOf } from '#navigation/pageContext.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { findMember } from '../startup/memberData.ts';

test('UnknownMember opens the login when another load finds that the session is invalid', async () => {
  const app = await renderScreen('help', {}, { as: 'active-member' });
  const session = selectFromStore((state) => state.secureStorage);
  storeActions().setSecureStorage(change(session, { userInfo: undefined }));
  const asked = () => app.server.requests(endpoints.userInfo).length;
  // Rendering may already have asked for the user info, so the tests count from here.
  const before = asked();
  app.server.hang(endpoints.userInfo);
  goTo('app', {});
  // Waits until the tabs have sent their own request, so that the answer set below can't reach it
  // first.
  await expect.poll(asked).toBe(before + 1);
  app.server.fail(endpoints.userInfo, 401, Infinity);
  stopSharing();
  // Plays the part of the other load, which is the one that meets the 401.
  await findMember();
  await app.seePage('loginSplash');
});

test('UnknownMember keeps the page above it open when the member’s data arrives', async () => {
  const app = await renderScreen('help', {}, { as: 'active-member' });
  const session = selectFromStore((state) => state.secureStorage);
  storeActions().setSecureStorage(change(session, { userInfo: undefined }));
  const asked = () => app.server.requests(endpoints.userInfo).length;
  const before = asked();
  // The delay leaves time to open the help page before the member is known.
  app.server.slow(endpoints.userInfo, 500);
  goTo('app', {});
  await expect.poll(asked).toBe(before + 1);
  goTo('help', {});
  await expect.poll(() => selectFromStore(selectSignedInMemberId)).toBe('active-member');
  // The heading of the home tab shows that the tabs have rendered below. Only then does it mean
  // something that help is still on top.
  await expect.poll(() => document.getElementById(headingIdOf('home'))).not.toBeNull();
  await app.seePage('help');
});

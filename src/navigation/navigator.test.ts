/*
 * Runs the navigator against the real stack and app store, without mocks. Each test starts with a
 * verified member on the root page `app`, calls the functions that open, replace and close pages,
 * and compares the names in the stack from bottom to top. Store and stack are shared module state,
 * so they are set again before each test.
 */
import { afterAll, beforeEach, expect, test } from 'vitest';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import { appStore } from '#store/appStore.ts';
import { newAppState } from '#store/newAppState.ts';
import { currentStack, resetStack } from './currentStack.ts';
import { closePage, goTo, goToOnly, openHomeTab, replacePage } from './navigator.ts';
import { pageAt } from './pages.ts';

const signIn = (emailVerified: boolean) => {
  // Token and user info get the same flag, so that they can't disagree about the member.
  const token = `head.${btoa(JSON.stringify({ email_verified: emailVerified }))}.signature`;
  const userInfo = UserInfo.make({ id: 'member', emailVerified });
  const secureStorage = SecureStorage.make({ token, userInfo });
  appStore.replaceState(newAppState({ secureStorage }));
};
const openPages = () => currentStack().pages.map((page) => page.name);

beforeEach(() => {
  signIn(true);
  resetStack([pageAt('/app')]);
});
afterAll(() => appStore.replaceState(newAppState()));

test('replacePage also replaces a covered page, but does nothing when the page is closed', () => {
  goTo('help', {});
  const waiting = currentStack().pages.at(-1)!;
  goTo('legal', {});
  replacePage(waiting, 'preferences', {});
  expect(openPages()).toEqual(['app', 'preferences', 'legal']);
  // The first replacement gave the new page its own id, so the id of `waiting` is no longer in the
  // stack.
  replacePage(waiting, 'help', {});
  expect(openPages()).toEqual(['app', 'preferences', 'legal']);
});

test('the root page stays open when pages above it are replaced and closed', () => {
  const [shell] = currentStack().pages;
  // The root has index 0, but `Math.max(1, 0)` keeps one page below, so `help` opens above it
  // instead of taking its place.
  replacePage(shell!, 'help', {});
  goTo('legal', {});
  replacePage(currentStack().pages.at(-1)!, 'preferences', {});
  expect(openPages()).toEqual(['app', 'help', 'preferences']);
  closePage(currentStack().pages[1]!);
  expect(openPages()).toEqual(['app', 'preferences']);
  goToOnly('deleteAccount', {});
  expect(openPages()).toEqual(['app', 'help', 'deleteAccount']);
  // `shell` is compared with its id, so the root page must survive `goToOnly` and `openHomeTab` as
  // the same page, not as a new one of the same name.
  openHomeTab('explore');
  expect(currentStack()).toMatchObject({
    pages: [shell],
    tabs: { current: 'explore', visited: ['home'] },
  });
});

test('goTo does not open the page that is already on top, unless its data is different', () => {
  const extra = { achievementIds: ['first'], initialIndex: 0 } as never;
  // Calls 1, 3 and 5 open a page; 2 and 4 repeat the top one. The parts of `extra` are compared by
  // identity, so both calls must share one `achievementIds` array.
  for (const args of [{}, {}, { extra }, { extra }, {}]) goTo('achievementDetails', args);
  expect(openPages()).toEqual(['app', ...Array.from({ length: 3 }, () => 'achievementDetails')]);
});

test('a member with an unverified email address can only verify or correct it', () => {
  signIn(false);
  goTo('systemMaintenance', {});
  expect(openPages()).toEqual(['emailVerification']);
  goToOnly('help', {});
  expect(openPages()).toEqual(['emailVerification']);
  goTo('editCredentials', { type: 'email' });
  expect(openPages()).toEqual(['emailVerification', 'editCredentials']);
});

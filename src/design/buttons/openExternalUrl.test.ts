/*
 * Checks which address `openExternalUrl` hands to `window.open`, and which event it logs. Before
 * each test, the list of events and the calls of the mock are cleared and a member is signed in,
 * so that `opened` returns the link of the current test. The test without a member signs out by
 * itself.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import { storeActions } from '#store/appStore.ts';
import type { TrackedEvent } from '#telemetry/analytics.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import { openExternalUrl } from './openExternalUrl.ts';

let events: TrackedEvent[] = [];
const open = vi.fn<typeof window.open>();

const signIn = (userInfo: UserInfo | undefined) =>
  storeActions().setSecureStorage(SecureStorage.make({ userInfo }));

afterAll(() => signIn(undefined));
beforeEach(() => {
  events = [];
  trackedEvents.open((event) => events.push(event));
  open.mockClear();
  vi.stubEnv('VITE_WEB', 'https://www.wexal.example');
  vi.stubGlobal('open', open);
  signIn(UserInfo.make({ id: 'alex' }));
});

const opened = () => open.mock.calls[0]?.[0];

const ID = 'ajs_trait_wexalid=alex';

// Only the parsed host decides. `.notwexal.example` doesn't end with `.wexal.example`, and what
// stands before an @ is user information. In the last link, the URL parser reads the backslash as
// a slash, so the host is `other.example`.
test.each([
  ['https://wexal.example', `/?${ID}`],
  ['https://help.wexal.example/start/', `?${ID}`],
  ['https://wexal.example/a?b=c', `&${ID}`],
  ['https://wexal.example/manual.PDF', `/?${ID}`],
  ['https://wexal.example/manual.pdf', ''],
  ['https://gearshop.wexal.example/straps', ''],
  ['https://other.example/?from=wexal.example', ''],
  ['https://wexal.example.other.example/', ''],
  ['https://notwexal.example/', ''],
  ['https://wexal.example@other.example/', ''],
  ['https://other.example\\@wexal.example/', ''],
])('openExternalUrl opens %s with "%s" appended', (link, added) => {
  openExternalUrl(link);
  expect(opened()).toBe(link + added);
});

// After the #, the id would be part of the fragment, which browsers don't send to the server.
test('openExternalUrl keeps the fragment at the end of the link', () => {
  openExternalUrl('https://wexal.example/help/#straps');
  expect(opened()).toBe(`https://wexal.example/help/?${ID}#straps`);
});

test('openExternalUrl adds no id when no member is signed in', () => {
  signIn(undefined);
  openExternalUrl('https://wexal.example/');
  expect(opened()).toBe('https://wexal.example/');
});

test('openExternalUrl opens the fallback of a link to another app, and reports the kind of link', () => {
  // `canOpenLink` refuses the first link, so the fallback becomes the target. It isn't an own page
  // and gets no id.
  openExternalUrl('instagram://user?username=alex', {
    kind: 'instagram',
    instagramHandle: 'alex',
    fallback: 'https://other.example/alex/',
  });
  expect(opened()).toBe('https://other.example/alex/');
  expect(events).toMatchObject([
    { event: 'webviewOpened', properties: { webview: 'instagram @alex opened' } },
  ]);
});

// Without a fallback, no target is left, so the function shows an alert and returns before it
// opens or logs anything.
test.each(['javascript:alert(1)', 'data:text/html,<script>', 'file:///etc/hosts', '/app', ''])(
  'openExternalUrl does not open "%s"',
  (link) => {
    openExternalUrl(link);
    expect(opened()).toBeUndefined();
    expect(events).toEqual([]);
  },
);

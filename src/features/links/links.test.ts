import { act, renderHook } from '@testing-library/react';
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { useDialogs } from '#design/layer/openDialog.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { exploreRequests } from '#features/browse/openExplore.ts';
import { listenForOAuthRedirect } from '#features/connectedApps/oauthRedirect.ts';
import { buildAppShareLink } from '#features/sharing/buildAppShareLink.ts';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import type { AppState } from '#models/AppState.ts';
import { ANKLE_STRAPS } from '#models/catalogue/filterItemIds.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { goToAppHome } from '#navigation/navigator.ts';
import { appStore, storeActions } from '#store/appStore.ts';
import { newAppState } from '#store/newAppState.ts';
import { textFlagRequests } from '#telemetry/featureFlags.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { handleAppLinks } from './handleAppLinks.ts';
import { isAppLink, openDynamicLink } from './openDynamicLink.ts';

const HOST = 'https://links.wexal.example';
const ARTICLE = 'gid://shopify/Article/12';

/** A session token that still contains the old, verified email address. */
const token = `a.${btoa(JSON.stringify({ email_verified: true }))}.c`;
const member = (emailVerified = true): Partial<AppState> => ({
  secureStorage: SecureStorage.make({
    token,
    userInfo: UserInfo.make({ id: 'alex', emailVerified }),
  }),
});

const program = {
  id: 'p',
  name: 'Strong',
  publishState: 'published',
  weeks: 4,
  workoutsPerWeek: 3,
  workoutIds: ['w1', 'w2'],
  workouts: [{ id: 'w1' }, { id: 'w2' }],
};
const content = {
  programs: new Map([['p', program]]),
  workouts: new Map([
    ['w', { id: 'w', publishState: 'published' }],
    ['w2', { id: 'w2', publishState: 'published', programId: 'p' }],
    ['live', { id: 'live', publishState: 'upcoming' }],
  ]),
  targetScores: new Map([['goal', {}]]),
} as unknown as Partial<AppState>;

function start(state: Partial<AppState>): void {
  appStore.replaceState(newAppState(state));
  goToAppHome();
}

afterAll(() => appStore.replaceState(newAppState()));
beforeEach(() => {
  start({ ...member(), ...content });
  exploreRequests.open(() => {})();
});

/** Returns the current tab, and the URLs of the pages on top of it. */
const seen = () => [
  currentStack().tabs.current,
  ...currentStack()
    .pages.slice(1)
    .map(({ address: url }) => url),
];

test.each<[link: string, tab: string, ...pages: string[]]>([
  ['/refer-a-friend', 'home', '/app/referral'],
  ['/refer-a-friend/?utm_source=mail', 'home', '/app/referral'],
  ['/?dynamic-link=refer-a-friend-demo', 'home', '/app/refer-wexal-demo'],
  ['/unknown?dynamic-link=achievements', 'home', '/app/all-achievements'],
  [`/?link=${encodeURIComponent(`${HOST}/connected-apps`)}`, 'settings', '/app/connected-apps'],
  ['/custom-tab', 'workoutBuilder'],
  ['/training-goal-progress', 'home', '/app/training-goals'],
  ['/daily-lift', 'home', '/app/daily-lift'],
  ['/daily-lift/customize', 'home', '/app/daily-lift', '/app/daily-lift/customize'],
  ['/daily-lift/other', 'home'],
  ['/wexal-lumero', 'home', '/app/cv-consent-pane'],
  [
    '/programDetails/p',
    'home',
    '/app/program-details/p?from-dynamic-link=true&full-screen-dialog=true',
  ],
  ['/programDetails/p/more', 'home'],
  ['/workoutDetails', 'home'],
  [
    '/workoutDetails/w',
    'home',
    '/app/workout-details/w?from-dynamic-link=true&full-screen-dialog=true',
  ],
  [
    '/workoutDetails/w2',
    'home',
    '/app/details-workouts/p/1?is-adjustable=false&program-name=Strong&total-workouts=12&full-screen-dialog=true&from-dynamic-link=false',
  ],
  [
    '/workoutDetails/live/class',
    'home',
    '/app/workout-details/live?live-workout-id=class&from-dynamic-link=true&full-screen-dialog=true',
  ],
  ['/workoutDetails/live/class/more', 'home'],
  ['/constructor', 'home'],
  ['/?link=nowhere', 'home'],
])('openDynamicLink handles %s on the tab %s', async (link, tab, ...pages) => {
  await openDynamicLink(HOST + link);
  expect(seen()).toEqual([tab, ...pages]);
});

test.each(['/achievements', '/programDetails/p', '/workoutDetails/w', '/workoutDetails/w2'])(
  '%s opens a single page when the member taps the link twice',
  async (link) => {
    await openDynamicLink(HOST + link);
    await openDynamicLink(HOST + link);
    expect(currentStack().pages).toHaveLength(2);
  },
);

test.each([
  ['/articles', 'articles', []],
  ['/articles/gid%3A%2F%2Fshopify%2FArticle%2F12%E0%A4%A', 'articles', []],
  ['/workouts?dynamic-link=ar', 'workout', []],
  ['/ankle-strap-workouts', 'workout', [ANKLE_STRAPS]],
])(
  'openDynamicLink with %s opens the section %s of the explore tab',
  async (link, section, filterIds) => {
    const explored: object[] = [];
    const stop = exploreRequests.open((request) => explored.push(request));
    await openDynamicLink(HOST + link);
    stop();
    expect(seen()).toEqual(['explore']);
    expect(explored).toEqual([{ section, filterIds }]);
  },
);

test('openDynamicLink passes the link to the verification page if the email address is not verified', async () => {
  start(member(false));
  const link = `${HOST}/?link=${encodeURIComponent(`${HOST}/achievements`)}`;
  await openDynamicLink(link);
  expect(currentStack().pages).toMatchObject([
    { name: 'emailVerification', values: { dynamicLink: link } },
  ]);
});

test.each([
  ['programDetails', 'a b/c'],
  ['workoutDetails', 'w', 'class'],
  ['articles', ARTICLE],
])('buildAppShareLink creates a link to %s that the app can open', (...path) => {
  vi.stubEnv('VITE_LINKS', HOST);
  const link = buildAppShareLink(path, undefined)!;
  expect(link.startsWith(`${HOST}/`)).toBe(true);
  expect(isAppLink(link)).toBe(true);
  expect(new URL(link).pathname.split('/').slice(1).map(decodeURIComponent)).toEqual(path);
});

test('openDynamicLink reports missing content after a 404, and offers a retry after other errors', async () => {
  const server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  goToAppHome();
  const dialogs = renderHook(useDialogs).result;
  const question = () => dialogs.current.find(({ isClosed }) => !isClosed);
  const { id } = server.db.catalogue.programs[0]!;
  server.fail(endpoints.programDetails, 429, Infinity);
  const opened = openDynamicLink(`${HOST}/programDetails/${id}`);
  await expect.poll(() => question()?.label).toContain('Something went wrong');
  server.reset();
  act(() => question()!.close(true));
  await opened;
  expect(seen()[1]).toContain(`/app/program-details/${id}?`);

  void openDynamicLink(`${HOST}/programDetails/gone`);
  await expect.poll(() => question()?.label).toContain('no longer available');
});

test.each([
  ['year-in-review', '/app/year-in-review'],
  ['training-goal-progress', '/app/training-goals'],
])('openDynamicLink right after sign-in loads the data for %s first', async (link, page) => {
  vi.stubGlobal('fetch', mockFetch(createMockServer()));
  start({});
  const stopFlags = textFlagRequests.open(({ resolve }) => {
    storeActions().updateFeatureFlag({ flag: 'mobile_year_in_review', isOn: true });
    resolve('');
  });
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  goToAppHome();
  await openDynamicLink(`${HOST}/${link}`);
  stopFlags();
  expect(seen()).toEqual(['home', page]);
});

test('openDynamicLink opens an article only if it exists', async () => {
  const server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  const known = encodeURIComponent('gid://shopify/Article/610250359066');
  await openDynamicLink(`${HOST}/articles/${encodeURIComponent(ARTICLE)}`);
  expect(seen()).toEqual(['home']);
  await openDynamicLink(`${HOST}/articles/${known}`);
  expect(seen()).toEqual(['home', `/app/article-details/${known}?from-where=deepLink`]);
});

test('openDynamicLink can be canceled while the content is loading', async () => {
  const server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  server.hang(endpoints.programDetails);
  const dialogs = renderHook(useDialogs).result;
  const opened = openDynamicLink(`${HOST}/programDetails/slow`);
  await expect.poll(() => dialogs.current.at(-1)).toMatchObject({ isBusy: false, isClosed: false });
  act(() => dialogs.current.at(-1)!.close());
  await opened;
  expect(seen()).toEqual(['home']);
});

test('handleAppLinks opens links from the phone and from texts inside the app', async () => {
  let openLink: (link: string) => void = () => {};
  const listen = (_: string, listener: typeof openLink) => {
    openLink = listener;
  };
  vi.stubGlobal('wexalHost', { listen });
  vi.stubEnv('VITE_LINKS', HOST);
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  handleAppLinks();
  const { redirectUri, state, code } = listenForOAuthRedirect({
    service: 'strava',
    userId: 'alex',
  });
  openLink(`${redirectUri}?${new URLSearchParams({ state, code: 'agreed' })}`);
  expect(await code).toBe('agreed');
  openLink(`${HOST}/achievements`);
  await expect.poll(seen).toEqual(['home', '/app/all-achievements']);
  openExternalUrl(`${HOST}/refer-a-friend`);
  expect(seen()).toEqual(['home', '/app/all-achievements', '/app/referral']);
  expect(open).not.toHaveBeenCalled();
  for (const outside of [`${HOST}/imprint`, 'https://other.example/achievements']) {
    openExternalUrl(outside);
    expect(open).toHaveBeenLastCalledWith(outside, '_blank', 'noopener,noreferrer');
  }
});

test('buildAppShareLink returns the fallback URL without a connection', () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  expect(buildAppShareLink(['articles', 'a'], 'https://wexal.example/blog')).toBe(
    'https://wexal.example/blog',
  );
});

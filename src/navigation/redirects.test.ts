/*
 * Checks where the app starts and which URLs are redirected, depending on the session, the email
 * verification and maintenance. Each case puts one of the `states` into the shared app store, from
 * which `selectStartScreen` and `redirectOf` then get their answers. An expected `undefined` means
 * that the URL opens without a redirect.
 */
import { afterAll, expect, test } from 'vitest';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import type { AppState } from '#models/AppState.ts';
import { appStore } from '#store/appStore.ts';
import { newAppState } from '#store/newAppState.ts';
import { redirectOf, selectStartScreen } from './redirects.ts';

/**
 * Every session here has this token, even `signedIn`, which may use the app. So the claim in the
 * token must not lock a member out; `emailVerified: false` in the user info does.
 */
const unverifiedToken = `head.${btoa(JSON.stringify({ email_verified: false }))}.signature`;
const sessionOf = (emailVerified?: boolean) =>
  SecureStorage.make({
    token: unverifiedToken,
    userInfo: UserInfo.make({ id: 'm', emailVerified }),
  });

/**
 * `maintenance` differs from `signedIn` only in the feature flag, so its redirects show the effect
 * of the flag alone.
 */
const states = {
  signedOut: {},
  signedIn: { secureStorage: sessionOf() },
  unverified: { secureStorage: sessionOf(false) },
  memberUnknown: { secureStorage: SecureStorage.make({ token: unverifiedToken }) },
  maintenance: {
    secureStorage: sessionOf(),
    featureFlagOverrides: new Map([['server_maintenance_active', true]]),
  },
} satisfies Record<string, Partial<AppState>>;

afterAll(() => appStore.replaceState(newAppState()));

// With a token but no user info, the start is `loginSplash`, yet '/app' stays open and
// '/login-splash' leads to `app`.
test.each<
  [state: keyof typeof states, start: string, redirects: Record<string, string | undefined>]
>([
  [
    'signedOut',
    'loginSplash',
    {
      '/app/help': 'loginSplash',
      '/login-splash/login': undefined,
      '/sign-up-set-location': undefined,
      '/system-maintenance': 'loginSplash',
    },
  ],
  [
    'signedIn',
    'app',
    { '/app/help': undefined, '/login-splash/login': 'app', '/app/google/link?code=1': 'app' },
  ],
  ['unverified', 'emailVerification', { '/system-maintenance': 'emailVerification' }],
  ['memberUnknown', 'loginSplash', { '/login-splash': 'app', '/app': undefined }],
  [
    'maintenance',
    'systemMaintenance',
    {
      '/app': 'systemMaintenance',
      '/sign-up-set-location': 'systemMaintenance',
      '/system-maintenance': undefined,
    },
  ],
])('in the state %s, the app starts at %s', (state, start, redirects) => {
  appStore.replaceState(newAppState(states[state]));
  expect(selectStartScreen()).toBe(start);
  const found = Object.keys(redirects).map((url) => [url, redirectOf(url)]);
  expect(Object.fromEntries(found)).toEqual(redirects);
});

/*
 * Checks both directions between pages and URLs: `urlOf` writes a path and query, `parseUrl` reads
 * them back into typed values or rejects the URL. The last test covers the shortened form for
 * error reports.
 */
import { expect, test } from 'vitest';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { parseUrl, urlOf, withoutParameters } from './location.ts';

// `slice(0, 6)` keeps "Lift " and the first half of the emoji, which is written as the escaped
// replacement character. A value may also be left out of the query: `focusArea` is,
// `firstInterest` is not.
test.each([
  [urlOf('login', {}), '/login-splash/login'],
  [urlOf('trainingGoals', { openingMode: 'focusArea' }), '/app/training-goals'],
  [
    urlOf('workoutCardOverflow', { title: 'Lift 💪'.slice(0, 6) }),
    '/app/workout-card-overflow?title=Lift+%EF%BF%BD',
  ],
  [urlOf('dailyLiftCustomizeScreen', { fullScreenDialog: true }), '/app/daily-lift/customize'],
  [
    urlOf('updatedTermsOfService', { isToSChecked: true }),
    '/updated-terms-of-service?is-to-s-checked=true',
  ],
  [
    urlOf('editCredentials', { type: 'email', sourceRoute: 'editAccount' }),
    '/app/edit-account/edit-credentials/email?source-route=edit-account',
  ],
  [
    urlOf('trainingGoals', { openingMode: 'firstInterest' }),
    '/app/training-goals?opening-mode=first-interest',
  ],
  [
    urlOf('workoutDetails', { workoutId: 'a b/c', fromWhere: "Today's (new)" }),
    '/app/workout-details/a%20b%2Fc?from-where=Today%27s+%28new%29&from-dynamic-link=false',
  ],
  [
    urlOf('workoutSummary', {
      workoutHistoryId: 'h',
      workoutId: 'w',
      userId: 'u',
      timestamp: parseDateTime('2026-03-05T07:30:00.000001Z'),
    }),
    '/app/workout-summary/h/w/u?timestamp=2026-03-05T07%3A30%3A00.000001Z',
  ],
])('urlOf returns %s', (url, expected) => {
  expect(url).toBe(expected);
});

// `toMatchObject` compares just the listed values. An unreadable value of a parameter that isn't
// strict doesn't reject the URL: `index=x` becomes the default 0.
test.each([
  ['/app/monthly-review/2024/3', { year: 2024, month: 3 }],
  [
    '/app/movement-summary/h1?index=x&from-where=no-such-screen',
    { workoutHistoryId: 'h1', index: 0, fromWhere: 'workoutSummary' },
  ],
  ['/app/edit-movement/m1/2/3/true/add', { countReps: true, action: 'add', blockNumber: 2 }],
  [
    '/app/edit-account/edit-credentials/email?source-route=sign-up-do-b',
    { sourceRoute: 'signUpDoB' },
  ],
  [
    '/app/edit-account/edit-credentials/email?source-route=no-such-page',
    { sourceRoute: undefined },
  ],
  ['/app/ruredad-ozuva?is-pre-order-state=true', { isPreOrderState: true, fullScreenDialog: true }],
  ['/app/workout-details/w/', { workoutId: 'w' }],
  ['/app/workout-details/a%20b%2Fc?from-where=a+b', { workoutId: 'a b/c', fromWhere: 'a b' }],
])('parseUrl parses %s', (url, values) => {
  expect(parseUrl(url)?.values).toMatchObject(values);
});

// A strict parameter rejects the whole URL, as `full-screen-dialog=1` shows.
// `/app/workout-details/` loses its final slash before matching, so the segment for the id is
// absent.
test.each([
  '/app/monthly-review/2024/march',
  '/app/monthly-review/2024/3?full-screen-dialog=1',
  '/app/edit-movement/m1/2/3/true/remove',
  '/sign-up-set-location/sign-up-primary-goal/sign-up-secondary-goal',
  '/app/workout-details/%E0%A4%A',
  '/app/no-such-page',
  '/app/workout-details/',
  '//app/help',
])('parseUrl returns undefined for %s', (url) => {
  expect(parseUrl(url)).toBeUndefined();
});

// Words that occur in a route's path pattern stay readable. The others become "…", and the query
// is cut off.
test('withoutParameters removes personal data from a URL', () => {
  expect(withoutParameters('/app/public-profile/alex@wexal.test/feed?a=b')).toBe(
    '/app/public-profile/…/…',
  );
});

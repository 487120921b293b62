/*
 * Checks what the home tab requests, on two levels. The first two tests call homeRequests with a
 * made-up state and day, and look at the queries it builds. The last one signs in against the mock
 * server, runs loadHomeData through a stubbed fetch that records each path, and loads twice to
 * tell cached from uncached requests.
 */
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { after, appStore } from '#store/appStore.ts';
import { newAppState } from '#store/newAppState.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { homeRequests, loadHomeData } from './homeData.ts';

const at = (text: string) => parseDateTime(text)!;

/**
 * The state holds nothing but the account. The join date matters to the strength score test, which
 * passes its own.
 */
const signedIn = (joined = '2020-01-01T00:00:00Z') =>
  newAppState({
    secureStorage: SecureStorage.make({
      userInfo: UserInfo.make({ id: 'member', createdAt: at(joined) }),
    }),
  });

/**
 * Returns a list, because an endpoint can occur more than once: statistics is requested without a
 * query and again for the monthly review.
 */
const queriesTo = (endpoint: Endpoint, today: string, joined?: string) =>
  homeRequests(signedIn(joined), at(today))
    .filter((request) => request.endpoint === endpoint)
    .map((request) => request.query);

// Both days are the 31st, and the month before March has no such day. The cases also cover the
// step back over New Year and a leap year.
test.each([
  ['2025-01-31T08:00:00', '2024-12-31', 31],
  ['2024-03-31T23:30:00', '2024-02-29', 29],
])('homeRequests on %s requests the month that ended on %s', (today, endDate, limit) => {
  expect(queriesTo(endpoints.statistics, today)).toContainEqual(
    expect.objectContaining({ endDate, limit }),
  );
});

test.each([
  ['today', '2025-03-01T00:10:00Z', 2],
  ['a month ago', '2025-02-01T00:10:00Z', 31],
])(
  'homeRequests requests all strength scores of a member who joined %s',
  (_when, joined, limit) => {
    // The home tab requests this endpoint once, so the first query is the only one.
    const [query] = queriesTo(endpoints.strengthScoreHistory, '2025-03-01T12:00:00Z', joined);
    expect(query).toEqual({ limit, endDate: '2025-03-01' });
  },
);

test('loadHomeData sends all requests at once, and right after that only those that aren’t cached', async () => {
  const paths: string[] = [];
  let answers = 0;
  const answer = mockFetch(createMockServer());
  vi.stubGlobal('fetch', (url: string, request: RequestInit) => {
    paths.push(new URL(url, location.origin).pathname.replace('/cloud/wexal/v6', ''));
    return answer(url, request);
  });
  await signInWithPassword('new-member@wexal.test', 'wexal-sample');
  // Drops the requests of the sign-in. The array is emptied rather than replaced, as the stub
  // keeps pushing to it.
  paths.length = 0;
  appStore.setEffects([after(['apiSuccess', 'apiError'], () => (answers += 1))]);

  void loadHomeData();
  // Without this wait, the next check could pass at once with 0 paths and 0 answers.
  await expect.poll(() => answers).toBeGreaterThan(30);
  await expect.poll(() => paths.length - answers).toBe(0);
  // An empty parameter would leave a double slash or a slash at the end of a path.
  expect(paths.filter((path) => /\/\/|\/$/.test(path))).toEqual([]);

  paths.length = 0;
  void loadHomeData();
  // Waits only for the first path. The full list is expected right after, so this also fails if
  // the requests aren't sent together.
  await expect.poll(() => paths).not.toHaveLength(0);
  expect(paths).toEqual([
    '/users/new-member/challenge-enrollments',
    '/goal-metrics',
    '/users/new-member/target-scores',
    '/users/new-member/metric-scores',
    '/subscribers/subscriber-info',
    '/users/new-member/capability',
    // This request fails, and failures aren't cached.
    '/users/new-member/program-enrollment/current',
  ]);
});

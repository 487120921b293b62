/*
 * Checks the rows of the home tab for several kinds of members at the moment when only the first
 * group of requests has been answered. The stubbed fetch holds back everything that homeRequests
 * marks with low priority. The rows must then already be complete, and must stay the same once the
 * rest has arrived, so that nothing moves under the member's finger.
 */
import { expect, test, vi } from 'vitest';
import { signInWithPassword } from '#features/account/signIn.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import { appStore, storeActions } from '#store/appStore.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { byHand } from '../../../tests/byHand.ts';
import { loadHomeData } from './homeData.ts';
import type { HomeRow } from './homeRows.ts';
import { homeRows } from './homeRows.ts';

/**
 * The new member has no training goals row and therefore takes this list without its first entry.
 */
const progress: readonly HomeRow[] = [
  'trainingGoals',
  'monthlyReviewAndStreak',
  'strengthScore',
  'muscleReadiness',
  'achievements',
];

test.each<[string, readonly HomeRow[]]>([
  ['active-member', ['today', 'alerts', 'promos', ...progress, 'leaderboard', 'progressTotals']],
  [
    'new-member',
    [
      'today',
      'introductionVideos',
      'promos',
      'onTheGoWorkouts',
      'coaches',
      ...progress.slice(1),
      'leaderboard',
      'progressTotals',
    ],
  ],
  [
    'beginner-member',
    [
      'today',
      'alerts',
      'promos',
      'newMemberChallenge',
      ...progress,
      'leaderboard',
      'progressTotals',
    ],
  ],
  [
    'guest-member',
    ['today', 'alerts', 'promos', ...progress, 'leaderboardInvitation', 'progressTotals'],
  ],
  ['clinic-member', ['title', 'promos', 'trainingGoals', 'strengthScore', 'progressTotals']],
])('homeRows returns the right rows for %s before the rest has loaded', async (member, rows) => {
  // Fixes the day but fakes nothing except Date, so the timers that polling needs keep running.
  vi.useFakeTimers({ now: new Date('2026-06-17T12:00'), toFake: ['Date'] });
  const server = createMockServer();
  // This is three days before the fixed day. The rows expected for the clinic still lack
  // newMemberChallenge.
  server.db.members.get('clinic-member')!.challengeSince = '2026-06-14';
  const send = mockFetch(server);
  const rest = byHand<void>();
  vi.stubGlobal('fetch', async (url: string, request: RequestInit) => {
    if (request.priority === 'low') await rest.promise;
    return send(url, request);
  });
  await signInWithPassword(`${member}@wexal.test`, 'wexal-sample');
  // The flags are on for every member, yet only the clinic member is expected to get the title
  // row.
  for (const flag of ['mobile_healthcare_clinic_account', 'mobile_year_in_review'] as const)
    storeActions().updateFeatureFlag({ flag, isOn: true });
  const currentRows = () => homeRows(appStore.getState(), dayOf(now()));
  const loading = loadHomeData();
  await expect.poll(currentRows).toEqual(rows);
  // Releases the held requests only after the rows have matched, which proves that they don't
  // depend on them.
  rest.resolve();
  await loading;
  expect(currentRows()).toEqual(rows);
});

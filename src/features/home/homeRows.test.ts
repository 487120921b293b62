import { expect, test, vi } from 'vitest';
import { signInWithPassword } from '#features/account/signIn.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import { appStore, storeActions } from '#store/appStore.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { loadHomeData } from './homeData.ts';
import type { HomeRow } from './homeRows.ts';
import { homeRows } from './homeRows.ts';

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
])('homeRows returns the right rows for %s', async (member, rows) => {
  vi.useFakeTimers({ now: new Date('2026-06-17T12:00'), toFake: ['Date'] });
  const server = createMockServer();
  server.db.members.get('clinic-member')!.challengeSince = '2026-06-14';
  vi.stubGlobal('fetch', mockFetch(server));
  await signInWithPassword(`${member}@wexal.test`, 'wexal-sample');
  for (const flag of ['mobile_healthcare_clinic_account', 'mobile_year_in_review'] as const)
    storeActions().updateFeatureFlag({ flag, isOn: true });
  await loadHomeData();
  expect(homeRows(appStore.getState(), dayOf(now()))).toEqual(rows);
});

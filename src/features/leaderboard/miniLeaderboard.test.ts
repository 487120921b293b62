/*
 * Tests the small leaderboard of three people: the range of ranks to request, the choice among
 * people who share a rank, and the repeated requests when too few people come back. The first two
 * are plain functions, and the last one runs against a mock server.
 */
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { DAYS_AND_TIME_LEADERBOARD, LeaderboardMember } from '#models/social/leaderboard.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import {
  loadLeaderboardPlace,
  loadMiniLeaderboard,
  miniWindow,
  nearest,
} from './miniLeaderboard.ts';

// The range moves inward at both ends to keep three ranks, and shrinks only if there are fewer
// participants.
test.each([
  { rank: 7, total: 100, start: 6, end: 8 },
  { rank: 1, total: 100, start: 1, end: 3 },
  { rank: 100, total: 100, start: 98, end: 100 },
  { rank: 1, total: 1, start: 1, end: 1 },
])('miniWindow around rank $rank of $total is $start to $end', ({ rank, total, start, end }) => {
  expect(miniWindow(rank, total)).toEqual({ start, end });
});

// The person is in the middle except at the ends. For "e" at index 4, the start is limited to 5 -
// 3 = 2, which gives "cde".
test.each([
  { of: 'a', shown: 'abc' },
  { of: 'c', shown: 'bcd' },
  { of: 'e', shown: 'cde' },
])('nearest returns three of five people with the same rank, around $of', ({ of, shown }) => {
  const sharing = 'abcde'.split('').map((userId) => ({ userId }) as LeaderboardMember);
  expect(nearest(sharing, of).map(({ userId }) => userId)).toEqual(shown.split(''));
});

/**
 * Returns a person in the form in which the server sends it, with the rank as the id.
 */
const ranked = (rank: number) =>
  LeaderboardMember.write(
    LeaderboardMember.make({
      rank,
      username: '',
      userId: `${rank}`,
      score: 0,
      leaderboardId: DAYS_AND_TIME_LEADERBOARD,
    }),
  );

// The member has rank 7. In the first case the answer begins with that rank, so the range grows
// upward by one until it has been extended three times.
test.each([
  ['more ranks above if the member is first', [ranked(7), ranked(8)], ['6 8', '5 8', '4 8', '3 8']],
  ['no more if the range is empty', [], ['6 8']],
  ['no more if the member is in the middle', [ranked(6), ranked(8)], ['6 8']],
])('loadMiniLeaderboard with fewer than three people requests %s', async (_what, body, windows) => {
  const server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  server.reply(endpoints.leaderboardMember, { body: { ...ranked(7), userId: 'active-member' } });
  // Puts the rank and the total into the store. Without them, loadMiniLeaderboard returns before
  // it requests anything.
  await loadLeaderboardPlace('active-member', DAYS_AND_TIME_LEADERBOARD);
  // Repeats the same answer for all requests, so the number of people never reaches three.
  server.reply(endpoints.leaderboardMembers, { body, headers: { 'pg-total': '499' } }, Infinity);
  await loadMiniLeaderboard('active-member');
  // Skips the request by loadLeaderboardPlace, which has no range.
  const asked = server.requests(endpoints.leaderboardMembers).slice(1);
  expect(asked.map(({ query }) => `${query.get('start')} ${query.get('end')}`)).toEqual(windows);
});

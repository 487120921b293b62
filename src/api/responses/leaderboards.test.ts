/*
 * Checks how leaderboard responses change the stored lists, the total and the member's
 * participation. Each test builds a state, passes a response through `applyResponse` and inspects
 * the state that comes back. The lists for the top and the bottom are separate fields, so the
 * paging cases check both after each page.
 */
import { expect, test } from 'vitest';
import { list } from '#models/kernel/collections.ts';
import { LeaderboardMember } from '#models/social/leaderboard.ts';
import { newAppState } from '#store/newAppState.ts';
import { endpoints } from '../endpoints.ts';
import { applyResponse } from './testing.ts';

/**
 * Both ends are included, so `members(10, 20)` makes 11 members. The user id contains the rank,
 * which keeps ids distinct across pages.
 */
const members = (start: number, end: number) =>
  Array.from({ length: end - start + 1 }, (_, index) =>
    LeaderboardMember.make({
      userId: `member ${start + index}`,
      username: '',
      rank: start + index,
      score: 9,
      leaderboardId: 'volume',
    }),
  );

type Lists = ReadonlyMap<string, readonly LeaderboardMember[]> | undefined;

/**
 * Gives the first rank, the last rank and the length. The length exposes gaps and duplicates:
 * ranks 10 to 25 without either must be 16 members. A missing list gives "undefined to undefined,
 * 0".
 */
function ranksIn(lists: Lists): string {
  const ranks = lists?.get('volume')?.map((one) => one.rank) ?? [];
  return `${ranks[0]} to ${ranks.at(-1)}, ${ranks.length}`;
}

// Each row has the first and last rank of the page, the total, the direction, and the expected top
// and bottom lists. In the third row the total is 18, so the stored ranks 19 and 20 go and 9
// members remain. In the last row the page of ranks 5 to 9 is dropped, because it doesn't continue
// a list that ends at 20.
test.each([
  ['adds members at the bottom', 21, 25, 99, 'appendToBottom', '10 to 20, 11', '10 to 25, 16'],
  ['adds members at the top', 5, 9, 99, 'appendToTop', '5 to 20, 16', '10 to 20, 11'],
  ['removes ranks beyond the total', 16, 18, 18, 'appendToBottom', '10 to 20, 11', '10 to 18, 9'],
  [
    'ignores a late page that would leave a gap',
    5,
    9,
    99,
    'appendToBottom',
    '10 to 20, 11',
    '10 to 20, 11',
  ],
])('a leaderboard %s', (_what, start, end, total, direction, top, bottom) => {
  // Both lists start out the same, so a page that reaches the wrong one shows up in the
  // expectations.
  const held = new Map([['volume', members(10, 20)]]);
  const state = applyResponse(
    newAppState({ topLeaderboardMembers: held, bottomLeaderboardMembers: held }),
    endpoints.leaderboardMembers,
    list(LeaderboardMember).write(members(start, end)),
    {
      params: { id: 'volume' },
      query: { start, end, [direction]: true },
      answered: { 'pg-total': String(total) },
    },
  );
  expect(ranksIn(state.topLeaderboardMembers)).toBe(top);
  expect(ranksIn(state.bottomLeaderboardMembers)).toBe(bottom);
  // The total is stored even in the case where the page itself is ignored.
  expect(state.totalLeaderboardMembers?.get('volume')).toBe(total);
});

// Two members share rank 1, so the rank can't identify a member. Matching by rank would lose one
// of them or leave an old name behind.
test('a leaderboard updates members who share a rank', () => {
  const page = (username: string) =>
    [1, 1, 3].map((rank, index) =>
      LeaderboardMember.make({
        userId: `${index}`,
        username,
        rank,
        score: 9,
        leaderboardId: 'volume',
      }),
    );
  // These ranks lie outside the requested range of 1 to 3 and must survive the update unchanged.
  const further = members(4, 9);
  const known = new Map([['volume', [...page('old'), ...further]]]);
  const state = applyResponse(
    newAppState({ bottomLeaderboardMembers: known }),
    endpoints.leaderboardMembers,
    list(LeaderboardMember).write(page('new')),
    {
      params: { id: 'volume' },
      query: { start: 1, end: 3, appendToBottom: true },
      answered: { 'pg-total': '9' },
    },
  );
  // The three old entries must be replaced in place, not joined by the new ones, so the list still
  // has 9 members.
  expect(state.bottomLeaderboardMembers?.get('volume')).toEqual([...page('new'), ...further]);
});

test('the total of a leaderboard increases only when the member joins', () => {
  const known = newAppState({ totalLeaderboardMembers: new Map([['volume', 7]]) });
  // The post raises the total from 7 to 8. The request after it, made without a method, must leave
  // it at 8 and still confirm that the member takes part.
  const joined = applyResponse(known, endpoints.member, {}, { method: 'post' });
  const asked = applyResponse(joined, endpoints.member, {});
  expect(asked.totalLeaderboardMembers?.get('volume')).toBe(8);
  expect(asked.optedIntoLeaderboard).toBe(true);
  const friend = LeaderboardMember.write(members(1, 1)[0]!);
  const params = { id: 'volume', userId: 'member 1' };
  // Starts again from `known`, because `optedIntoLeaderboard` is already true in the later states.
  // Seeing another member's entry must leave it undefined.
  const seen = applyResponse(known, endpoints.leaderboardMember, friend, { params });
  expect(seen.optedIntoLeaderboard).toBeUndefined();
});

/*
 * Ranks the participating members by their workouts of the last 30 days. `about` finds the board
 * from the path, and `rank` then computes the results of all participants anew for each request,
 * so new workouts and changed settings count at once. The list and the single entry share `rank`
 * and therefore agree. Members take part while their `onLeaderboards` flag is set, which the last
 * handlers read and change.
 */
import { endpoints } from '#api/endpoints.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import {
  DAYS_AND_TIME_LEADERBOARD,
  Leaderboard,
  LeaderboardMember,
} from '#models/social/leaderboard.ts';
import { momentAt } from '../data/days.ts';
import { sumOf } from '../data/lists.ts';
import type { Member } from '../data/members/member.ts';
import type { MockRequest, MockResponse } from './handler.ts';
import { handler, jsonListResponse, jsonResponse, noContent, notFound } from './handler.ts';
import type { Item } from './people.ts';
import { isBlockedBetween, shows } from './people.ts';

interface Result {
  readonly member: Member;
  readonly days: number;
  readonly minutes: number;
}

interface Board {
  readonly leaderboard: Leaderboard;
  readonly scoreOf: (result: Result) => number;
}

/**
 * Dividing by all the minutes of 30 days keeps the time part below 1 for any smaller total, so it
 * only decides between equal days. For example, 12 days with 600 minutes score 12 + 600 / 43,200,
 * or about 12.014, which is less than 13 days with 10 minutes.
 */
const MINUTES_A_MONTH = 30 * 1_440;

const board = (id: string, displayName: string, scoreOf: Board['scoreOf']): Board => ({
  leaderboard: Leaderboard.make({ id, displayName }),
  scoreOf,
});

export const TIME_LEADERBOARD = '3f569c24-0227-40d0-9491-f4afda1720dd';

// The app shows the first leaderboard by default.
const boards: readonly Board[] = [
  // Sorted by days, and by time if the days are equal.
  board(
    DAYS_AND_TIME_LEADERBOARD,
    'Days and Time',
    ({ days, minutes }) => days + minutes / MINUTES_A_MONTH,
  ),
  board(TIME_LEADERBOARD, 'Time', ({ minutes }) => minutes),
];

function lastMonthOf(member: Member, since: DateTime): Result {
  // Relies on a history ordered from newest to oldest, where the first workout before `since`
  // starts the part to cut off.
  const older = member.history.findIndex(({ utcTimestamp }) => utcTimestamp < since);
  // An index of -1 means that no workout is too old. It needs its own case, since `slice(0, -1)`
  // would drop the oldest one.
  const histories = older < 0 ? member.history : member.history.slice(0, older);
  // Several workouts on the same local date count as one day.
  const days = new Set(histories.map(({ localTimestamp }) => localTimestamp?.slice(0, 10))).size;
  const seconds = sumOf(histories, ({ totalDuration }) => totalDuration);
  return { member, days, minutes: Math.floor(seconds / 60) };
}

/**
 * Ranks all participants except for blocked members. Members with equal scores share a rank, and
 * those without workouts have none.
 */
function rank({ db, member: viewer }: MockRequest, found: Board): readonly LeaderboardMember[] {
  const since = momentAt(-29); // 30 days, including today
  const scored = [...db.members.values()]
    .filter(({ onLeaderboards }) => onLeaderboards)
    .map((member) => lastMonthOf(member, since))
    .map((result) => ({ ...result, score: found.scoreOf(result) }))
    .toSorted((one, other) => other.score - one.score);
  // Keeps the first position of each score, so scores of 9, 7, 7 and 4 get the ranks 1, 2, 2 and
  // 4.
  const firstAt = new Map<number, number>();
  for (const [index, { score }] of scored.entries())
    if (!firstAt.has(score)) firstAt.set(score, index);
  // Blocked members are removed only after the positions are known. Ranks are thus the same for
  // every viewer, but the visible list can have gaps.
  const seen = scored.filter(({ member }) => !isBlockedBetween(viewer, member));
  return seen.map(({ member, score, days, minutes }) => {
    const { userInfo, social } = member;
    const isShown = (item: Item) => member === viewer || shows(member, item, viewer);
    return LeaderboardMember.make({
      userId: userInfo.id,
      username: userInfo.username ?? '',
      leaderboardId: found.leaderboard.id,
      rank: score === 0 ? 0 : firstAt.get(score)! + 1,
      score,
      totalDays: days,
      totalDuration: minutes,
      sex: isShown('gender') ? userInfo.gender : undefined,
      dateOfBirth:
        isShown('age') && userInfo.dateOfBirth ? parseDateTime(userInfo.dateOfBirth) : undefined,
      facebookId: social.facebookId,
      isFollowing: viewer.followings.has(userInfo.id),
    });
  });
}

const about =
  (reply: (found: Board, request: MockRequest) => MockResponse) => (request: MockRequest) => {
    const found = boards.find(({ leaderboard }) => leaderboard.id === request.params['id']);
    return found ? reply(found, request) : notFound;
  };

function listRanks(found: Board, request: MockRequest): MockResponse {
  // Leaves out members with a score of 0. The endpoint for a single member still returns them,
  // with rank 0.
  const ranked = rank(request, found).filter((one) => one.rank > 0);
  // Both limits are ranks that start at 1 and are included, so a start of 51 alone asks for 51 to
  // 100. Shared ranks can make the answer longer than 50 entries.
  const start = Number(request.query.get('start') ?? 1);
  const end = Number(request.query.get('end') ?? start + 49);
  const asked = ranked.filter((one) => one.rank >= start && one.rank <= end);
  return {
    ...jsonListResponse(LeaderboardMember, asked),
    headers: { 'pg-total': String(ranked.length), 'pg-offset': String(start - 1) },
  };
}

export const leaderboardHandlers = [
  handler(endpoints.leaderboards, 'get', () =>
    jsonListResponse(
      Leaderboard,
      boards.map(({ leaderboard }) => leaderboard),
    ),
  ),
  handler(endpoints.leaderboardMembers, 'get', about(listRanks)),
  handler(
    endpoints.leaderboardMember,
    'get',
    about((found, request) => {
      // The entry is that of the owner, as the requesting member may see it. It is missing if the
      // owner doesn't take part or if there is a block between the two.
      const own = rank(request, found).find(({ userId }) => userId === request.owner.userInfo.id);
      return own ? jsonResponse(LeaderboardMember, own) : notFound;
    }),
  ),
  handler(endpoints.member, 'get', ({ owner }) => (owner.onLeaderboards ? noContent : notFound)),
  handler(endpoints.member, 'post', ({ member }) => {
    member.onLeaderboards = true;
    return noContent;
  }),
  handler(endpoints.member, 'delete', ({ member }) => {
    member.onLeaderboards = false;
    return noContent;
  }),
];

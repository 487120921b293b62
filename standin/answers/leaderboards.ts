/*
 * Ranks the members who take part in leaderboards by their workouts of the last 30 days. Each
 * request computes the ranking afresh: a member's history is reduced to days and minutes, the
 * board turns these into one score, and positions in the sorted list become ranks. What the viewer
 * may see is applied after that, so privacy settings hide entries or details but don't change a
 * rank. Joining and leaving only flip a flag on the member, which the next ranking reads.
 */
import { endpoints } from '#api/endpoints.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { Leaderboard, LeaderboardMember } from '#models/social/leaderboard.ts';
import { momentAt } from '../worlds/days.ts';
import { sumOf } from '../worlds/lists.ts';
import type { Member } from '../worlds/members/member.ts';
import type { Item } from './people.ts';
import { isApart, shows } from './people.ts';
import type { Answer, Call } from './row.ts';
import { answer, done, notFound, say, sayAll } from './row.ts';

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
 * Divides minutes into a fraction of a day's worth of score: 12 days with 600 minutes score about
 * 12.014, and 13 days with 10 minutes score about 13.0002. Days come first as long as the total
 * stays below 43,200 minutes.
 */
const MINUTES_A_MONTH = 30 * 1_440;

const board = (id: string, displayName: string, scoreOf: Board['scoreOf']): Board => ({
  leaderboard: Leaderboard.make({ id, displayName }),
  scoreOf,
});

// The app finds both leaderboards by their ids, and shows the first one by default.
const boards: readonly Board[] = [
  // Sorted by days, and by time if the days are equal.
  board(
    'f8fb8884-7ab1-422a-9826-d0b80c58923a',
    'Days and Time',
    ({ days, minutes }) => days + minutes / MINUTES_A_MONTH,
  ),
  board('3f569c24-0227-40d0-9491-f4afda1720dd', 'Time', ({ minutes }) => minutes),
];

function lastMonthOf(member: Member, since: DateTime): Result {
  // Relies on the history being sorted newest first, because everything from the first older entry
  // on is cut off. With no older entry the index is -1, and the whole history counts. A workout
  // exactly at the limit is still included.
  const older = member.history.findIndex(({ utcTimestamp }) => utcTimestamp < since);
  const histories = older < 0 ? member.history : member.history.slice(0, older);
  // Counts distinct local dates, so two workouts on one day add one day. Entries without a local
  // time share one undefined value and together count as one day.
  const days = new Set(histories.map(({ localTimestamp }) => localTimestamp?.slice(0, 10))).size;
  const seconds = sumOf(histories, ({ totalDuration }) => totalDuration);
  // Seconds are summed before rounding down: two workouts of 90 seconds give 3 minutes, not 2.
  return { member, days, minutes: Math.floor(seconds / 60) };
}

/**
 * Ranks all participants except for blocked members. Members with equal scores share a rank, and
 * those without workouts have none.
 */
function rank({ world, member: viewer }: Call, found: Board): readonly LeaderboardMember[] {
  const since = momentAt(-29); // 30 days, including today
  const scored = [...world.members.values()]
    .filter(({ onLeaderboards }) => onLeaderboards)
    .map((member) => lastMonthOf(member, since))
    .map((result) => ({ ...result, score: found.scoreOf(result) }))
    .toSorted((one, other) => other.score - one.score);
  // Maps each score to its first position in the sorted list. Scores of 20, 15, 15 and 9 have
  // first positions 0, 1, 1 and 3, which become ranks 1, 2, 2 and 4.
  const firstAt = new Map<number, number>();
  for (const [at, { score }] of scored.entries()) if (!firstAt.has(score)) firstAt.set(score, at);
  // Has to come after the positions are fixed. If the second of three is hidden, the viewer sees
  // ranks 1 and 3, the same ranks as everybody else sees.
  const seen = scored.filter(({ member }) => !isApart(viewer, member));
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

const about = (reply: (found: Board, call: Call) => Answer) => (call: Call) => {
  const found = boards.find(({ leaderboard }) => leaderboard.id === call.params['id']);
  return found ? reply(found, call) : notFound;
};

function listRanks(found: Board, call: Call): Answer {
  // Rank 0 stands for a score of 0 and is left out of the list and its total. The request for a
  // single member still returns it.
  const ranked = rank(call, found).filter((one) => one.rank > 0);
  const start = Number(call.query.get('start') ?? 1);
  // Both limits are ranks, counted from 1 and inclusive: start=51 asks for ranks 51 to 100 and
  // reports an offset of 50. Ties can put more than 50 members into that range.
  const end = Number(call.query.get('end') ?? start + 49);
  const asked = ranked.filter((one) => one.rank >= start && one.rank <= end);
  return {
    ...sayAll(LeaderboardMember, asked),
    headers: { 'pg-total': String(ranked.length), 'pg-offset': String(start - 1) },
  };
}

export const leaderboardAnswers = [
  answer(endpoints.leaderboards, 'get', () =>
    sayAll(
      Leaderboard,
      boards.map(({ leaderboard }) => leaderboard),
    ),
  ),
  answer(endpoints.leaderboardMembers, 'get', about(listRanks)),
  answer(
    endpoints.leaderboardMember,
    'get',
    about((found, call) => {
      // The ranking is made for the calling member, so an owner who doesn't take part, or is apart
      // from the caller through a block, isn't found.
      const own = rank(call, found).find(({ userId }) => userId === call.owner.userInfo.id);
      return own ? say(LeaderboardMember, own) : notFound;
    }),
  ),
  answer(endpoints.member, 'get', ({ owner }) => (owner.onLeaderboards ? done : notFound)),
  answer(endpoints.member, 'post', ({ member }) => {
    member.onLeaderboards = true;
    return done;
  }),
  answer(endpoints.member, 'delete', ({ member }) => {
    member.onLeaderboards = false;
    return done;
  }),
];

/*
 * Turns responses about leaderboards, their members and a member's participation into changes of
 * the app state. A page of members first yields the total of its leaderboard; flags in the query
 * then decide whether the page is stored as the neighbors of a member, merged into the list that
 * grows down or up, or left out. Merging goes by rank: the page replaces what was known for the
 * requested range. A missing path parameter, rank or total throws before any change is returned.
 */
import type { ApiSuccess } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { list } from '#models/kernel/collections.ts';
import { Leaderboard, LeaderboardMember } from '#models/social/leaderboard.ts';
import { removeWhere } from '#store/changes/lists.ts';
import { setEntry, setEntryAsLatest, updateEntries } from '#store/changes/maps.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { endpoints } from '../endpoints.ts';
import {
  hasQueryFlag,
  pageHeader,
  pathParam,
  queryParam,
  requireValue,
  toInteger,
} from './parts.ts';
import { sparseList } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { on, replace } from './rows.ts';

type Members = readonly LeaderboardMember[];

/** The requested range of ranks, including the last one. */
interface Ranks {
  readonly start: number;
  readonly end: number;
}

/**
 * Throws if the parameter is missing or isn't a whole number, so a page isn't merged with an
 * unknown range.
 */
const rankIn = (exchange: ApiSuccess, key: string): number =>
  requireValue(toInteger(queryParam(exchange, key)), key);

const isIn = ({ start, end }: Ranks, { rank }: LeaderboardMember): boolean =>
  rank >= start && rank <= end;

/**
 * True if the list contains any of these ranks. Some ranks don't exist, because members with the
 * same score share one.
 */
const holdsSome = (members: Members, ranks: Ranks): boolean =>
  members.some((one) => isIn(ranks, one));

/**
 * Known members in the requested range make way for the page, even if the page doesn't contain
 * them. Those ranked after `total` go as well. With ranks 1 to 6 known, a page for ranks 3 to 4
 * and a total of 5, ranks 1, 2 and 5 stay and the page is sorted in between. Without a known list,
 * the page is stored in the order it came.
 */
function insertPage(known: Members | undefined, page: Members, ranks: Ranks, total = Infinity) {
  if (!known) return page;
  const others = removeWhere(known, (one) => isIn(ranks, one) || one.rank > total);
  return [...others, ...page].toSorted((one, other) => one.rank - other.rank);
}

/** Stores the neighbors of a member on the leaderboard. */
function miniLeaderboard(state: AppState, exchange: ApiSuccess, id: string, page: Members) {
  const userId = queryParam(exchange, 'userId') ?? selectSignedInMemberId(state);
  // Without a user there is no key to store the neighbors under. The caller still stores the
  // total.
  if (userId === undefined) return {};
  const ofUser = setEntry(state.miniLeaderboards?.get(userId), id, page);
  return { miniLeaderboards: setEntryAsLatest(state.miniLeaderboards, userId, ofUser) };
}

// A long leaderboard is stored in two lists, which grow down and up as the member scrolls. A late
// page that isn't next to the stored ones would leave a gap, so it is dropped.

function growDown(state: AppState, id: string, page: Members, ranks: Ranks, total: number) {
  const { bottomLeaderboardMembers } = state;
  const known = bottomLeaderboardMembers?.get(id);
  const last = known?.at(-1) ?? state.topLeaderboardMembers?.get(id)?.at(-1);
  // With ranks 21 to 40 stored, a page for 1 to 10 ends before 40 and shares no rank with the
  // list, so it is dropped. One for 31 to 50 is merged.
  const isPast = last !== undefined && ranks.end < last.rank;
  if (known && isPast && !holdsSome(known, ranks)) return {};
  const members = insertPage(known, page, ranks, total);
  return { bottomLeaderboardMembers: setEntryAsLatest(bottomLeaderboardMembers, id, members) };
}

function growUp(state: AppState, id: string, page: Members, ranks: Ranks) {
  const { topLeaderboardMembers } = state;
  const known = topLeaderboardMembers?.get(id);
  const first = known?.[0] ?? state.bottomLeaderboardMembers?.get(id)?.[0];
  // The mirror image of `growDown`: with ranks 21 to 40 stored, a page for 51 to 60 starts after
  // 21 and is dropped.
  const isPast = first !== undefined && ranks.start > first.rank;
  if (known && isPast && !holdsSome(known, ranks)) return {};
  const members = insertPage(known, page, ranks);
  return { topLeaderboardMembers: setEntryAsLatest(topLeaderboardMembers, id, members) };
}

const leaderboardMembers: ResponseReducer = (state, exchange) => {
  const id = pathParam(exchange.request, 'id');
  const page = sparseList(LeaderboardMember).read(exchange.response.body);
  // A missing header throws. The 0 is for a header that isn't a whole number.
  const total = pageHeader(exchange, 'pg-total') ?? 0;
  const totals = {
    totalLeaderboardMembers: setEntryAsLatest(state.totalLeaderboardMembers, id, total),
  };
  if (hasQueryFlag(exchange, 'isMini'))
    return { ...totals, ...miniLeaderboard(state, exchange, id, page) };
  const isBelow = hasQueryFlag(exchange, 'appendToBottom');
  // Without either flag only the total is stored. If both are set, the page goes to the bottom
  // list.
  if (!isBelow && !hasQueryFlag(exchange, 'appendToTop')) return totals;
  const ranks = { start: rankIn(exchange, 'start'), end: rankIn(exchange, 'end') };
  const grow = isBelow ? growDown : growUp;
  return { ...totals, ...grow(state, id, page, ranks, total) };
};

const participates: ResponseReducer = () => ({ optedIntoLeaderboard: true });

/**
 * Adds 1 to the stored totals only if the member wasn't counted yet, so a repeated response
 * doesn't count them twice. An unknown `optedIntoLeaderboard` means not counted.
 */
const joins: ResponseReducer = ({ optedIntoLeaderboard: isCounted, totalLeaderboardMembers }) => ({
  optedIntoLeaderboard: true,
  totalLeaderboardMembers: isCounted
    ? totalLeaderboardMembers
    : updateEntries(totalLeaderboardMembers, (total) => total + 1),
});

const rank: ResponseReducer = (state, { request, response }) => {
  const member = LeaderboardMember.read(response.body);
  const id = pathParam(request, 'id');
  const ranks = setEntry(state.leaderboardRanks?.get(member.userId), id, member);
  // Ranks are kept by member, then by leaderboard. Only a rank of the signed-in member shows that
  // they take part; for others, spreading `false` adds nothing.
  return {
    leaderboardRanks: setEntryAsLatest(state.leaderboardRanks, member.userId, ranks),
    ...(member.userId === selectSignedInMemberId(state) && { optedIntoLeaderboard: true }),
  };
};

export const leaderboardRows = [
  on(endpoints.leaderboards, replace('leaderboards', list(Leaderboard))),
  on(endpoints.leaderboardMembers, leaderboardMembers),
  on(endpoints.leaderboardMember, rank),
  on(endpoints.member, participates, 'get'),
  on(endpoints.member, joins, 'post'),
  on(endpoints.member, () => ({ optedIntoLeaderboard: false }), 'delete'),
];

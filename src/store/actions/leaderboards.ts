import type { AppState } from '#models/AppState.ts';
import type { LeaderboardMember } from '#models/social/leaderboard.ts';
import { clears } from './fields.ts';
import { without } from '../changes/lists.ts';
import { changeEntry, changeEveryEntry, dropEntry, putEntry } from '../changes/maps.ts';

// Of a ranking the state holds a window: members from its head in one list, from further down in
// another. Paging on at one end lets go of members at the other.

interface Window {
  readonly leaderboardId: string;
  /** How many members stay. */
  readonly count: number;
}

const keepLast = <T>(list: readonly T[], count: number): readonly T[] =>
  list.slice(Math.max(list.length - count, 0));

export function retainTopXLeaderboardMembers(
  { topLeaderboardMembers, bottomLeaderboardMembers }: AppState,
  { leaderboardId, count }: Window,
): Partial<AppState> {
  const top = topLeaderboardMembers?.get(leaderboardId);
  if (!top) return {};
  const left = Math.max(count - top.length, 0);
  return {
    topLeaderboardMembers: putEntry(topLeaderboardMembers, leaderboardId, top.slice(0, count)),
    bottomLeaderboardMembers: changeEntry(bottomLeaderboardMembers, leaderboardId, (bottom) =>
      bottom.slice(0, left),
    ),
  };
}

export function retainBottomXLeaderboardMembers(
  { topLeaderboardMembers, bottomLeaderboardMembers }: AppState,
  { leaderboardId, count }: Window,
): Partial<AppState> {
  const bottomLength = bottomLeaderboardMembers?.get(leaderboardId)?.length ?? 0;
  const left = Math.max(count - bottomLength, 0);
  return {
    topLeaderboardMembers: changeEntry(topLeaderboardMembers, leaderboardId, (top) =>
      keepLast(top, left),
    ),
    bottomLeaderboardMembers: changeEntry(bottomLeaderboardMembers, leaderboardId, (bottom) =>
      keepLast(bottom, count),
    ),
  };
}

interface ShownRanks {
  readonly leaderboardId: string;
  readonly members: readonly LeaderboardMember[];
}

/** Goes to another part of a ranking, and lets go of the last one. */
export const leaderboardRanksShown = (
  { topLeaderboardMembers, bottomLeaderboardMembers }: AppState,
  { leaderboardId, members }: ShownRanks,
): Partial<AppState> => ({
  topLeaderboardMembers: dropEntry(topLeaderboardMembers, leaderboardId),
  bottomLeaderboardMembers: putEntry(bottomLeaderboardMembers, leaderboardId, members),
});

export function removeBlockedUsersFromLeaderboard(state: AppState): Partial<AppState> {
  const blocked = new Set(state.blockedUsers?.map((user) => user.userId));
  const allowed = (members: readonly LeaderboardMember[]) =>
    without(members, (member) => blocked.has(member.userId));
  const memberId = state.secureStorage.userInfo?.id ?? '';
  return {
    topLeaderboardMembers: changeEveryEntry(state.topLeaderboardMembers, allowed),
    bottomLeaderboardMembers: changeEveryEntry(state.bottomLeaderboardMembers, allowed),
    miniLeaderboards: changeEntry(state.miniLeaderboards, memberId, (rankings) =>
      changeEveryEntry(rankings, allowed),
    ),
  };
}

export const clearLeaderboardMembers = clears('topLeaderboardMembers', 'bottomLeaderboardMembers');

export const hideLeaderboardIntroTile = (_state: AppState) => ({
  leaderboardIntroTileHidden: true,
});

import type { AppState } from '#models/AppState.ts';
import type { LeaderboardMember } from '#models/social/leaderboard.ts';
import { removeWhere } from '../changes/lists.ts';
import { deleteEntry, setEntryAsLatest, updateEntries, updateEntry } from '../changes/maps.ts';

// The state contains a part of each leaderboard, in two lists: `bottomLeaderboardMembers` grows
// when the member scrolls down, and `topLeaderboardMembers` when they scroll up.

interface ShownRanks {
  readonly leaderboardId: string;
  readonly members: readonly LeaderboardMember[];
}

/** Replaces the loaded part of a leaderboard with another one. */
export const leaderboardRanksShown = (
  { topLeaderboardMembers, bottomLeaderboardMembers }: AppState,
  { leaderboardId, members }: ShownRanks,
): Partial<AppState> => ({
  topLeaderboardMembers: deleteEntry(topLeaderboardMembers, leaderboardId),
  bottomLeaderboardMembers: setEntryAsLatest(bottomLeaderboardMembers, leaderboardId, members),
});

export function removeBlockedUsersFromLeaderboard(state: AppState): Partial<AppState> {
  const blocked = new Set(state.blockedUsers?.map((user) => user.userId));
  const allowed = (members: readonly LeaderboardMember[]) =>
    removeWhere(members, (member) => blocked.has(member.userId));
  const memberId = state.secureStorage.userInfo?.id ?? '';
  return {
    topLeaderboardMembers: updateEntries(state.topLeaderboardMembers, allowed),
    bottomLeaderboardMembers: updateEntries(state.bottomLeaderboardMembers, allowed),
    miniLeaderboards: updateEntry(state.miniLeaderboards, memberId, (rankings) =>
      updateEntries(rankings, allowed),
    ),
  };
}

export const hideLeaderboardIntroTile = (_state: AppState) => ({
  leaderboardIntroTileHidden: true,
});

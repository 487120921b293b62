import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { isSuccess } from '#api/request/response.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import type { Json } from '#models/kernel/json.ts';
import { isJsonObject } from '#models/kernel/json.ts';
import type { LeaderboardMember } from '#models/social/leaderboard.ts';
import { selectFromStore } from '#store/appStore.ts';
import { leaderboardSelection } from './leaderboardSelection.ts';

const ROWS = 3;

const within = (rank: number, last: number): number => Math.min(Math.max(rank, 1), last);

/**
 * Returns the three ranks around one. It is in the middle unless it is the first or the last.
 * `above` and `below` extend the range.
 */
export function miniWindow(rank: number, total: number, above = 0, below = 0) {
  if (rank === 0) return { start: above + 1, end: within(below + 2, total) };
  if (rank === 1) return { start: 1, end: within(below + 3, total) };
  if (rank >= total) return { start: within(rank - above - 2, rank), end: rank };
  return { start: within(rank - above - 1, total), end: within(rank + below + 1, total) };
}

/** Returns the three people closest to one, because many people can share a rank. */
export function nearest(
  members: readonly LeaderboardMember[],
  userId: string,
): readonly LeaderboardMember[] {
  const index = members.findIndex((one) => one.userId === userId);
  const first = Math.max(0, Math.min(index - 1, members.length - ROWS));
  return members.slice(first, first + ROWS);
}

const rankIn = (member: Json | undefined): Json | undefined =>
  isJsonObject(member) ? member['rank'] : undefined;

/**
 * Loads the people around a person. If there are fewer than three because some share a rank,
 * requests more ranks on the side where the person is at the end.
 */
export async function loadMiniLeaderboard(userId: string): Promise<ApiResponse | undefined> {
  const { id } = leaderboardSelection.read();
  const { leaderboardRanks, totalLeaderboardMembers } = selectFromStore((state) => state);
  const rank = leaderboardRanks?.get(userId)?.get(id)?.rank;
  const total = totalLeaderboardMembers?.get(id);
  if (!rank || total === undefined) return undefined;
  const loadMembers = async (above: number, below: number): Promise<ApiResponse> => {
    const query = { ...miniWindow(rank, total, above, below), isMini: true, userId };
    const response = await apiRequest(endpoints.leaderboardMembers, { params: { id }, query });
    const members = Array.isArray(response.body) ? response.body : [];
    if (!isSuccess(response) || members.length >= ROWS || above >= ROWS || below >= ROWS)
      return response;
    const isFirst = rankIn(members[0]) === rank;
    const isLast = rankIn(members.at(-1)) === rank;
    if (!isFirst && !isLast) return response;
    return loadMembers(above + Number(isFirst), below + Number(isLast));
  };
  return loadMembers(0, 0);
}

/** Loads a person's rank and the number of participants. */
export const loadLeaderboardPlace = (userId: string, id: string): Promise<readonly ApiResponse[]> =>
  Promise.all([
    apiRequest(endpoints.leaderboardMember, { params: { id, userId }, cache: true }),
    apiRequest(endpoints.leaderboardMembers, { params: { id }, cache: true }),
  ]);

import { endpoints } from '#api/endpoints.ts';
import { bodyOf } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { TileGroup } from '#models/catalogue/tile.ts';
import { list } from '#models/kernel/collections.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { toDate } from '#models/kernel/dateTime.ts';

/** The member's days around today. The home tab's own load may just have asked for them. */
export const loadTodayTile = (userId: string) =>
  apiRequest(endpoints.todayTile, { params: { userId }, cache: true });

export const reloadTodayTile = (userId: string) =>
  apiRequest(endpoints.todayTile, { params: { userId } });

/** Those that were earned since a day. */
export const loadRecentAchievements = (userId: string, since: DateTime) =>
  apiRequest(endpoints.recentAchievements, {
    params: { userId },
    headers: { 'If-Modified-Since': toDate(since).toUTCString() },
    cache: true,
  });

export const loadYearInReviewStat = (userId: string) =>
  apiRequest(endpoints.yearInReview, { params: { userId }, cache: true });

/** What a member can do next who has watched a film. */
export const loadContentGroups = async (infoVidId: string): Promise<readonly TileGroup[]> =>
  bodyOf(
    await apiRequest(endpoints.infoVidContentGroupTiles, { params: { infoVidId } }),
    list(TileGroup),
  );

import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { toDate } from '#models/kernel/dateTime.ts';

/**
 * Loads the member's schedule around today. The response may come from the cache, because the home
 * tab requests the same data.
 */
export const loadTodayTile = (userId: string) =>
  apiRequest(endpoints.todayTile, { params: { userId }, cache: true });

export const reloadTodayTile = (userId: string) =>
  apiRequest(endpoints.todayTile, { params: { userId } });

/** Loads the achievements that the member has earned since a time. */
export const loadRecentAchievements = (userId: string, since: DateTime) =>
  apiRequest(endpoints.recentAchievements, {
    params: { userId },
    headers: { 'If-Modified-Since': toDate(since).toUTCString() },
    cache: true,
  });

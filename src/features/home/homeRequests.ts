import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';

/** The member's days around today. The home tab's own load may just have asked for them. */
export const loadTodayTile = (userId: string) =>
  apiRequest(endpoints.todayTile, { params: { userId }, cache: true });

export const reloadTodayTile = (userId: string) =>
  apiRequest(endpoints.todayTile, { params: { userId } });

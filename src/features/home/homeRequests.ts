import { endpoints } from '#api/endpoints.ts';
import { bodyOf } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { TileGroup } from '#models/catalogue/tile.ts';
import { list } from '#models/kernel/collections.ts';

/** The member's days around today. The home tab's own load may just have asked for them. */
export const loadTodayTile = (userId: string) =>
  apiRequest(endpoints.todayTile, { params: { userId }, cache: true });

export const reloadTodayTile = (userId: string) =>
  apiRequest(endpoints.todayTile, { params: { userId } });

/** What a member can do next who has watched a film. */
export const loadContentGroups = async (infoVidId: string): Promise<readonly TileGroup[]> =>
  bodyOf(
    await apiRequest(endpoints.infoVidContentGroupTiles, { params: { infoVidId } }),
    list(TileGroup),
  );

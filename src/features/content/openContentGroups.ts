import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { readBody } from '#api/request/response.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { TileGroup } from '#models/catalogue/tile.ts';
import { list } from '#models/kernel/collections.ts';

/** Loads workouts and programs that match a video. */
export const loadContentGroups = async (infoVidId: string): Promise<readonly TileGroup[]> =>
  readBody(
    await apiRequest(endpoints.infoVidContentGroupTiles, { params: { infoVidId } }),
    list(TileGroup),
  );

/** Opens the workouts and programs that match a video. Returns false if there are none. */
export async function openContentGroups(context: TaskContext, infoVidId: string): Promise<boolean> {
  const groups = await loadContentGroups(infoVidId).catch(() => []);
  if (!groups.some(({ tiles }) => tiles.length > 0)) return false;
  context.goTo('infoVidContentGroups', { infoVidId, fullScreenDialog: true });
  return true;
}
